import { Box } from './Box';
import { stage } from './stage';

export interface DialogEffects<Dialog> {
  /** The dialog is centred and on the layer. */
  open(dialog: Dialog): void;
  /** Calls `complete` when the dialog may go. */
  close(dialog: Dialog, complete: () => void): void;
  /** The dialog has left the layer, with or without its effect. */
  closed(dialog: Dialog): void;
}

/** Holds the dialogs by depth and, beneath the topmost modal one, an invisible mask that swallows taps. */
export class DialogLayer<Dialog extends Box> extends Box {
  motion: DialogEffects<Dialog> = {
    open() {},
    close: (_, complete) => complete(),
    closed: (dialog) => dialog.destroy(),
  };
  private readonly inputMask = new Box({ name: 'mask', takesInput: true });
  private readonly modals = new WeakSet<Box>();
  private readonly growing = new WeakSet<Box>();

  constructor(depth: number) {
    super({ name: 'dialogs', depth });
    this.sortableChildren = true;
    this.inputMask.containsPoint = () => true;
    this.on('childRemoved', () => this.guardTaps());
  }

  /** Bottom to top, without the mask. */
  get dialogs() {
    this.sortChildren();
    return this.children.filter((child) => child !== this.inputMask) as Dialog[];
  }

  /** Tells of every dialog that comes or goes, until the function that it returns is called. */
  onChange(listener: () => void) {
    this.on('childAdded', listener).on('childRemoved', listener);
    return () => void this.off('childAdded', listener).off('childRemoved', listener);
  }

  show(dialog: Dialog, { modal = false, closeOthers = false } = {}) {
    if (closeOthers) this.closeAll();
    if (modal) this.modals.add(dialog);
    stage.centre(dialog);
    this.addChild(dialog);
    this.placeMask();
    this.motion.open(dialog);
  }

  /** Also for a dialog that was put elsewhere, such as straight on the stage. */
  close(dialog: Dialog) {
    this.guardTaps();
    this.motion.close(dialog, () => this.complete(dialog));
  }

  /** At once and without effect, from the topmost down. Dialogs that open meanwhile stay. */
  closeAll() {
    for (const dialog of this.dialogs.reverse()) if (dialog.parent === this) this.complete(dialog);
  }

  /** Ends a dialog at once, without effect. */
  complete(dialog: Dialog) {
    dialog.removeFromParent();
    this.placeMask();
    this.motion.closed(dialog);
  }

  /** For the opening effect: whether the dialog still grows. */
  setGrowing(dialog: Dialog, isGrowing: boolean) {
    if (isGrowing) this.growing.add(dialog);
    else this.growing.delete(dialog);
    this.guardTaps();
  }

  /**
   * While the topmost dialog grows, nothing here takes a tap: nobody can aim at what moves, nor does he mean what lies
   * beneath. One that grows beneath another leaves that in use, unless the other is closing and deaf to taps already.
   */
  private guardTaps() {
    const top = this.dialogs.findLast(({ eventMode }) => eventMode !== 'none');
    this.takesInput = top !== undefined && this.growing.has(top);
    this.interactiveChildren = !this.takesInput;
  }

  override containsPoint() {
    return this.takesInput;
  }

  placeMask() {
    this.guardTaps();
    this.inputMask.removeFromParent();
    const top = this.dialogs.findLast((dialog) => this.modals.has(dialog));
    if (!top) return;
    this.inputMask.depth = top.depth;
    this.addChildAt(this.inputMask, this.getChildIndex(top));
  }
}
