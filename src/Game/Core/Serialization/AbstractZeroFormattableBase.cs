namespace Orbolo;

/// <summary>A data class that is written as a binary record.</summary>
[NonTryCatchable]
public abstract class AbstractZeroFormattableBase
{
    protected internal virtual void OnPreSerialized()
    {
    }

    protected internal virtual void OnPostSerialized()
    {
    }

    protected internal virtual void OnPreDeserialized()
    {
    }

    protected internal virtual void OnPostDeserialized()
    {
    }

    /// <summary>Writes every member; their order is the order in the bytes and never changes.</summary>
    protected internal abstract void WriteMembers(ref RecordWriter writer);

    /// <summary>Reads the members in the same order.</summary>
    protected internal abstract void ReadMembers(ref RecordReader reader);
}
