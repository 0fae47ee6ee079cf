/*
 * Keeps two stacks of commands, one to undo and one to redo, and moves a command between them as
 * it is replayed. BeginStroke pushes an empty command, AddCommand fills the one on top, and
 * EndStroke drops it if it stayed empty. Replay closes an open stroke first, so that a half-made
 * command is complete before it is popped.
 */
namespace Orbolo;

// Undo and redo. All that happens from a press to its release is one command.
partial class EditCtrl
{
    readonly Stack<EditCommand> commandStack = [], commandRedoStack = [];

    void BeginStroke()
    {
        // A second button pressed while the first is still held starts a command of its own.
        if (isInStroke)
            EndStroke();
        isInStroke = true;
        // Undone commands describe a board that the new stroke may change, so they can't be
        // replayed after it.
        commandRedoStack.Clear();
        commandStack.Push(new());
    }

    void EndStroke()
    {
        isInStroke = false;
        prevPoint = NoCell;
        // Otherwise a press that changed nothing would cost the user an undo without effect.
        if (commandStack.TryPeek(out var command) && command.Bubbles.Count == 0)
            commandStack.Pop();
    }

    /// <summary>Every change is kept, also one that a stroke makes twice: only so does the replay give the same board.</summary>
    [NonTryCatchable]
    public void AddCommand(EditCommand.CommandType type, int depth, BubbleHandler?[,]? target, int x, int y, int t, int c)
    {
        if (target is not null && commandStack.TryPeek(out var command))
            command.Bubbles.Add(new(type, depth, x, y, t, c));
    }

    /// <summary>With what the cell holds now.</summary>
    [NonTryCatchable]
    public void AddCommand(EditCommand.CommandType type, int depth, BubbleHandler?[,] target, int x, int y)
    {
        // The cell is read at this moment, so a removal must be recorded before the cell is
        // emptied and a creation after it is filled.
        var bubble = RecordAt(target, (x, y));
        AddCommand(type, depth, target, x, y, bubble?.t ?? None, bubble?.c ?? None);
    }

    public void OnUndo() => Replay(commandStack, commandRedoStack, isUndo: true);

    public void OnRedo() => Replay(commandRedoStack, commandStack, isUndo: false);

    void Replay(Stack<EditCommand> from, Stack<EditCommand> to, bool isUndo)
    {
        EndStroke();
        if (!from.TryPop(out var command))
            return;
        ApplyCommand(isUndo, command);
        to.Push(command);
    }

    protected virtual void ApplyCommand(bool isUndo, EditCommand command)
    {
        if (Page == null)
            return;
        // Undo has to run backwards. Blue painted over red is stored as remove red, create blue;
        // reversed, blue is taken out and red put back, whereas in forward order the cell would
        // end up empty.
        foreach (var entry in isUndo ? Enumerable.Reverse(command.Bubbles) : command.Bubbles)
        {
            var layer = entry.Depth switch { PieceDepth => grid, CoverDepth => gridCover, _ => null };
            if (layer is null)
                continue;
            // True for undoing a creation and for redoing a removal; the other two cases put the
            // stored record back.
            if (entry.Type == EditCommand.CommandType.CREATE == isUndo)
                Take(layer, (entry.Rizuzi.x, entry.Rizuzi.y));
            else if (entry.Rizuzi.t != None)
                Put(layer, new(entry.Rizuzi));
        }
    }
}
