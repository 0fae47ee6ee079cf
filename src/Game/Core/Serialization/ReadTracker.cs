namespace Orbolo;

/// <summary>
/// Goes through one read from the outermost value to the innermost and keeps damaged input from costing
/// more than its size: a record may claim fewer bytes than its members take, so bytes can be read twice.
/// </summary>
[NonTryCatchable]
public sealed class ReadTracker(int byteCount)
{
    int bytesToReread = byteCount;

    public void Reread(int count)
    {
        bytesToReread -= count;
        if (bytesToReread < 0)
            throw new InvalidDataException("The record's lengths contradict its content.");
    }
}
