namespace Orbolo.Server;

// What strangers store must not fill the disk: SQLite can't even delete on a full one.
public sealed partial class ServerCore
{
    const string NoSpace = "the server's disk is nearly full";

    /// <summary>Below this, nothing large and nobody new is taken in.</summary>
    const long LeastFreeSpace = 256 << 20;

    /// <summary>The database grows no further into this, but for log-ins.</summary>
    const long Reserve = 64 << 20;

    bool hasToldOfSpace;

    internal bool IsShortOfSpace => FreeSpace < LeastFreeSpace;

    /// <summary>For what strangers store.</summary>
    long FreeSpace => Settings is { Folder: { } folder, IsPrivate: false } ? Settings.FreeSpace(folder) : long.MaxValue;

    internal void DemandSpace() => Refusal.Unless(!IsShortOfSpace, NoSpace);

    void WatchSpace()
    {
        Db.LimitGrowth(FreeSpace - Reserve);
        if (IsShortOfSpace)
            TellOfSpace();
    }

    /// <summary>Once a run.</summary>
    void TellOfSpace()
    {
        if (!hasToldOfSpace)
        {
            var free = Settings.FreeSpace(Settings.Folder!) >> 20;
            Settings.Log($"The disk of {Settings.Folder} is nearly full ({free} MB are free). The server takes no new players.");
        }
        hasToldOfSpace = true;
    }
}
