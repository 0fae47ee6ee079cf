namespace Orbolo;

/// <summary>
/// Holds the records of the badge album. Change <see cref="Data"/> or <see cref="Profile"/> in place, then
/// <see cref="SaveOrReload"/>, so that memory never runs ahead of what is stored.
/// </summary>
public static class CollectionManager
{
    public const string SorvanicKey = "badge_collection";

    static CollectionUserData? data;
    static CollectionProfileData? profile;
    static CollectionTable? table;
    static string? tableSeasonId, tableSettings;

    public static event Action? Saved;

    public static bool IsLoaded => data is not null;
    public static CollectionUserData Data => data ??= CollectionUserData.Load();
    public static CollectionProfileData Profile => profile ??= CollectionProfileData.Load();

    /// <summary>Follows the season and its live-ops values.</summary>
    public static CollectionTable Table
    {
        get
        {
            var settings = CollectionLiveOps.SettingsKey;
            var seasonId = CollectionSeasonContext.ResolveSeasonId();
            if (table is null || settings != tableSettings || seasonId != tableSeasonId)
            {
                table = CollectionTable.CreateDefault(useLiveOps: true);
                tableSettings = settings;
                tableSeasonId = seasonId;
            }
            return table;
        }
    }

    public static void Reload()
    {
        data = CollectionUserData.Load();
        profile = CollectionProfileData.Load();
    }

    public static ZelqResult Save()
    {
        ZelqResult result;
        using (Preferences.Together())
        {
            result = data?.Save() ?? ZelqResult.Success;
            if (profile?.Save().HasError() == true)
                return ZelqResult.Failure;
        }
        if (!result.HasError())
            RaiseSaved();
        return result;
    }

    /// <returns>False when the change couldn't be stored, and is undone.</returns>
    public static bool SaveOrReload()
    {
        if (!Save().HasError())
            return true;
        Reload();
        return false;
    }

    /// <summary>Replaces both records, or neither.</summary>
    /// <param name="resetPresentation">Also forgets the red dots, and what the album showed last.</param>
    public static bool Restore(CollectionUserData? restoredData, CollectionProfileData? restoredProfile, bool resetPresentation)
    {
        if (restoredData is null || restoredProfile is null)
            return false;
        var dataBefore = Data;
        var profileBefore = Profile;
        using (Preferences.Together())
        {
            if (restoredData.Save().HasError() || restoredProfile.Save().HasError())
            {
                dataBefore.Save();
                profileBefore.Save();
                return false;
            }
        }
        data = restoredData;
        profile = restoredProfile;
        if (resetPresentation)
        {
            CollectionBadgeMark.ClearAll();
            CollectionTabView.ClearProgressMemory();
        }
        CollectionBadgeMark.SyncRewardMark(data);
        RaiseSaved();
        ProfileManager.NotifyMyProfileChanged();
        return true;
    }

    /// <summary>A listener that fails doesn't make the save a failure.</summary>
    static void RaiseSaved() => Saved?.Invoke();
}
