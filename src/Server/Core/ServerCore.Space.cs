namespace Orbolo.Server;

// What strangers store must not fill the disk: SQLite can't even delete on a full one.
public sealed partial class ServerCore
{
    const string NoSpace = "the server's disk is nearly full";

    bool hasToldOfSpace;

    internal bool IsShortOfSpace => FreeSpace < Settings.LeastFreeSpace;

    long FreeSpace => Settings.Folder is { } folder ? Settings.FreeSpace(folder) : long.MaxValue;

    internal void DemandSpace() => Refusal.Unless(!IsShortOfSpace, NoSpace);

    /// <summary>For what is small.</summary>
    internal void DemandReserve() => Refusal.Unless(FreeSpace > Settings.Reserve, NoSpace);

    void WatchSpace()
    {
        Db.LimitGrowth(FreeSpace - Settings.Reserve);
        if (IsShortOfSpace)
            TellOfSpace();
    }

    /// <summary>Once a run.</summary>
    void TellOfSpace()
    {
        if (!hasToldOfSpace)
            Settings.Log($"The disk of {Settings.Folder} is nearly full ({FreeSpace >> 20} MB are free). The server takes no new players.");
        hasToldOfSpace = true;
    }
}
