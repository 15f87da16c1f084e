/** What browsers from before 2023 lack of the language's own library. Newer ones never load this. */
import 'core-js/stable';
