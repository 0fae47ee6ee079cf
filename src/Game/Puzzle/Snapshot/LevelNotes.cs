using Newtonsoft.Json;

namespace Orbolo.PlaySessionRestore;

/// <summary>What happened in a level that its file doesn't tell, or doesn't tell yet.</summary>
public sealed class LevelNotes
{
    public const string Key = "PLAYSESSION_NOTES";

    /// <summary>The level's file counts from 1 in each session.</summary>
    public long SessionId;

    public List<LevelNote> Notes = [];

    public static LevelNotes Load() => EventRecords.Load<LevelNotes>(Key);

    public ZelqResult Save() => EventRecords.Save(this, Key, cloudKey: null);

    /// <summary>The level is over, or another copy of the player's progress has come.</summary>
    public static void Forget()
    {
        if (!Preferences.Has(Key))
            return;
        Preferences.Delete(Key);
        Preferences.Save();
    }

    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void FollowSave() => ReplacedSave.Forgetting += Forget;
}

/// <summary>Something that a level took from the player, or counted for him.</summary>
public sealed class LevelNote
{
    /// <summary>Counts for the end of the level: bubbles that bombs destroyed, and sparks that wait in the nest for more moves.</summary>
    public const string Blasted = "blasted", WaitingSparks = "waiting_sparks";

    /// <summary>A shot's booster has counted for the daily quests.</summary>
    public const string QuestBooster = "quest_booster";

    /// <summary>Everything else is from the wallet.</summary>
    public const string FirstSuperBeam = "first_super_beam";

    /// <summary>The wallet's places for what comes back, and for a present that was never used.</summary>
    internal const string Returned = "unkept_turn", Present = "unused_present";

    public string What = "";
    public int Count;

    /// <summary>The last revision of the level's file that shows nothing of it.</summary>
    public int Since;

    /// <summary>It wasn't in the wallet before.</summary>
    public bool IsPresent;

    [JsonIgnore] public bool IsTaken => What is not (Blasted or WaitingSparks);
}
