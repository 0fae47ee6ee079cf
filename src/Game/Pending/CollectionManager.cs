/*
 * Holds the badge album's data and profile and answers questions about seasons, emblems and badges
 * as if no season were open. CollectionManager shares one data object and one profile; saving and
 * restoring leave both unchanged. CollectionLiveOps lists no seasons, while CollectionSeason and
 * CollectionSeasonFlow judge levels and dates. Emblems and badges get fixed sprite names, and the
 * feedback sounds do play.
 */
namespace Orbolo;

/// <summary>The badge album; the player has begun no season.</summary>
public static class CollectionManager
{
    public static CollectionUserData Data { get; } = new();
    public static CollectionProfileData Profile { get; } = new();

    /// <summary>
    /// Reports success but takes nothing over from its arguments, so Data and Profile stay the same
    /// objects.
    /// </summary>
    public static ZelqResult Restore(CollectionUserData data, CollectionProfileData profile, bool resetPresentation) => ZelqResult.Success;

    /// <summary>
    /// The empty accessors drop subscribers, so a handler is not called and removing one has no
    /// effect.
    /// </summary>
    public static event Action? Saved { add { } remove { } }

    public static ZelqResult Save() => ZelqResult.Success;
    public static void Reload() { }
}

public class CollectionUserData
{
    public string seasonId = "";
    public int round = 1;
    public bool startPopupShown, roundRewardClaimed;
    public List<CollectionPendingPack> pendingPackQueue = [];

    /// <summary>
    /// Strings of 135 and 15 zeros from the start, so code that looks up a position finds a
    /// character there.
    /// </summary>
    public string badgeOwned = new('0', 135), setRewardClaimed = new('0', 15);

    public List<object> pendingReceives = [];
}

public class CollectionProfileData
{
    public string equippedEmblem = "";

    public ZelqResult Save() => ZelqResult.Success;

    public List<string> ownedEmblems = [];
    public int completedRounds, completedSets;
    /// <summary>
    /// An exact, case-sensitive match, so an id must be spelt just as it was added.
    /// </summary>
    public bool IsEmblemOwned(string emblemId) => ownedEmblems.Contains(emblemId);
    /// <summary>
    /// Refuses an emblem even if it is owned, and leaves equippedEmblem alone.
    /// </summary>
    public bool TryEquip(string emblemId) => false;
}

public class CollectionPendingPack;

public readonly record struct CollectionSeasonInfo(string SeasonId);

public static class CollectionLiveOps
{
    public static int UnlockLevel => 45;
    /// <summary>
    /// An empty list rather than null; TryGetOpenSeason turns it into false.
    /// </summary>
    public static IReadOnlyList<CollectionSeasonInfo> Seasons => [];

    public static bool IsSupported(LiveOpsEventModel model) => false;
    public static LiveOpsCycle CurrentCycle(DateTime nowUtc) => LiveOpsCycle.None;
}

public static class CollectionSeason
{
    /// <summary>
    /// Takes the first season listed, without looking at now or startedSeasonId. A null or empty
    /// list gives false and a default season whose SeasonId is null, so read season only after
    /// true.
    /// </summary>
    public static bool TryGetOpenSeason(IReadOnlyList<CollectionSeasonInfo>? seasons, DateTime now, string? startedSeasonId, out CollectionSeasonInfo season)
    {
        season = seasons?.FirstOrDefault() ?? default;
        return seasons?.Count > 0;
    }

    /// <summary>
    /// The unlock level itself counts: 45 is unlocked, 44 is not.
    /// </summary>
    public static bool IsUnlocked(int level) => level >= CollectionLiveOps.UnlockLevel;
}

public static class CollectionSeasonFlow
{
    /// <summary>
    /// Judges the year alone, so a default DateTime, in year 1, is refused.
    /// </summary>
    public static bool IsPlausible(DateTime utc) => utc.Year >= 2020;

    public static bool IsSeasonEnding(DateTime nowUtc) => false;
    public static CollectionSeasonNotice Sync(DateTime nowUtc) => CollectionSeasonNotice.None;
}

public static class CollectionEmblem
{
    public static string? SpriteName(string? seasonId, CollectionEmblemGrade grade) => "icon_shield";

    public static string GrantForRound(CollectionProfileData? profile, string seasonId, int round) => "";

    /// <summary>
    /// Null when there is no emblem, so a caller can tell that from an emblem; any other id gets
    /// the same shield.
    /// </summary>
    public static string? SpriteNameOf(string? emblemId) => string.IsNullOrEmpty(emblemId) ? null : "icon_shield";
    public static int SlotState(CollectionProfileData profile, bool isUnlocked, bool isSeasonOpen) => 0;
    /// <summary>
    /// The grade goes in as text after an underscore, so the way it prints is part of the id.
    /// </summary>
    public static string Id(string seasonId, CollectionEmblemGrade grade) => $"{seasonId}_{grade}";
    public static CollectionEmblemGrade ForRound(int round) => default;
    public static CollectionEmblemGrade GradeOf(string emblemId) => default;
}

public static class CollectionBadgeArt
{
    public static string PackIconSpriteName(CollectionPackGrade grade) => "icon_album";

    public static string DisplayNameKey(int index) => "";
}

public static class CollectionFeedback
{
    public static void CollectionComplete() => SoundWrapper.Play("complete");
    public static void EmblemFocus() => SoundWrapper.Play("token_fly");
    public static void EmblemEquip() => SoundWrapper.Play("common_getitem");
}

public class CollectionEmblemView : Component
{
    public static CollectionEmblemView CreateCompact(Transform parent) => parent.Icon("icon_shield").Fill().Add<CollectionEmblemView>();

    public void SetGrade(CollectionEmblemGrade grade)
    {
    }

    public void PlayIdle()
    {
    }

    public void SetId(string? emblemId) { }
    public void ShowStill() { }
}

public enum CollectionSeasonNotice { None, Start, End }

public static class CollectionReceive
{
    public static void ProcessPending() { }
    public static Task ReceiveAsync() => Task.CompletedTask;
}
