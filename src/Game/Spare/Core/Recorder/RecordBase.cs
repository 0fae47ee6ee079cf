namespace ZelqModule.Core;

/// <summary>Keeps one record object under one key of a recorder.</summary>
[NonTryCatchable]
public abstract class RecordBase<TRecord>(IRecorder recorder) where TRecord : class, new()
{
    TRecord? record;

    public IRecorder Recorder { get; protected set; } = recorder;

    /// <summary>Loaded at the first read; a new one when nothing is stored.</summary>
    public TRecord Record => record ??= Load();

    protected abstract string Key { get; }

    /// <summary>Writes the record; the recorder's own save makes it durable.</summary>
    public virtual void Save() => Recorder.Set(Key, Record);

    protected virtual TRecord Load() => Recorder.Get<TRecord>(Key, null) ?? new TRecord();
}
