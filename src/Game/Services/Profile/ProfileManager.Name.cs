/*
 * Keeps the player's name and name decoration in the preferences and passes changes on to the
 * services. A name is stored first and sent afterwards; ChangeMyNameAsync notes whether the team
 * service must be told again, and otherwise starts the ranking uploads. A decoration has two
 * sides: the choice in MyNameDecoIdx, and what ResolveVisibleNameDeco lets through after checking
 * the right to it. Only the visible one is published, and ReadNameDecoFrom reads it back from a
 * player's document.
 */
using System.Globalization;

namespace Orbolo;

// The player's name and its decoration.
public sealed partial class ProfileManager
{
    /// <summary>
    /// These numbers are stored in the preferences and in the common document, so a value must keep
    /// its number. COUNT is the upper bound in IsKnownNameDeco; a new decoration goes before it
    /// and, if an item opens it, into both item switches.
    /// </summary>
    public enum NameDecoType
    {
        NONE = 0,
        GOLDEN = 1,
        JOURNEY1 = 2,
        HOLIDAY1 = 3,
        COUNT = 4,
    }

    public const string MyNameDecoPrefsKey = "MY_PROFILE_NAMEDECO_KEY";
    public const string GoldenNameAutoEquipSeasonPrefsKey = "MY_PROFILE_NAMEDECO_GOLDEN_SEASON";
    const string NamePrefsKey = "PROFILE_NAME";
    const string NameUpdatePrefsKey = "PROFILE_NAME_UPDATE";

    /// <summary>Empty until the player needs a name.</summary>
    public string CachedName
    {
        get => Preferences.GetText(NamePrefsKey);
        set => Preferences.SetText(NamePrefsKey, value);
    }

    /// <summary>Speaks to the player while he has no name.</summary>
    public string ShownName => CachedName is { Length: > 0 } name ? name : LocalizationHelper.GetString("You") ?? "";

    /// <summary>The team service hasn't heard of the new name yet.</summary>
    public bool IsNeedUpdateNameLater
    {
        get => PlayerPrefsHelper.GetBool(NameUpdatePrefsKey);
        set => PlayerPrefsHelper.SetBool(NameUpdatePrefsKey, value);
    }

    /// <summary>What is chosen; <see cref="MyVisibleNameDeco"/> is what shows.</summary>
    public int MyNameDecoIdx
    {
        // Golden is the choice of who has made none. It shows as soon as the benefit is there, and
        // until then the visible decoration is NONE.
        get => Preferences.GetInt(MyNameDecoPrefsKey, (int)NameDecoType.GOLDEN);
        set => Preferences.SetInt(MyNameDecoPrefsKey, value);
    }

    /// <summary>The last season in which the golden name was put on by itself.</summary>
    public int GoldenNameAutoEquipSeason
    {
        get => Preferences.GetInt(GoldenNameAutoEquipSeasonPrefsKey);
        set => Preferences.SetInt(GoldenNameAutoEquipSeasonPrefsKey, value);
    }

    /// <summary>The golden name is the first reward of the premium pass.</summary>
    public bool IsGoldenName =>
        SeasonPassManager.Instance.IsPremium && SeasonPassManager.Instance.UserData?.IsPremiumRewardReceived(0) == true;

    public NameDecoType MyVisibleNameDeco => ResolveVisibleNameDeco((NameDecoType)MyNameDecoIdx, IsGoldenName, HasNameDeco);

    /// <summary>
    /// D5 pads with zeros, so 42 gives Player00042.
    /// </summary>
    [FailureValue("Player00000")]
    public static string GenerateDefaultName() => string.Create(CultureInfo.InvariantCulture, $"Player{Rng.Range(0, 100_000):D5}");

    /// <summary>
    /// Takes the stored name, then the one the team service knows, then a generated one. The name
    /// is stored before it is sent and the sending isn't awaited, so the caller has it at once and
    /// later calls return the same.
    /// </summary>
    public string GetOrCreateName()
    {
        if (!string.IsNullOrWhiteSpace(CachedName))
            return CachedName;
        var known = TeamDBController.Instance.MyData.Name;
        var name = string.IsNullOrWhiteSpace(known) ? GenerateDefaultName() : known;
        SetName(name);
        ChangeMyNameAsync(name).Forget();
        return name;
    }

    /// <summary>
    /// Starts two uploads; the result returned is that of the user data alone.
    /// </summary>
    public ZelqResult SetName(string name)
    {
        CachedName = name;
        SorvanicWrapper.UploadClientData(LevelDataConverter.RecordKey);
        return SorvanicWrapper.UploadClientData(SorvanicWrapper.UserDataKey);
    }

    /// <summary>Tells the team service, and then every ranking in which the player stands.</summary>
    public async Task<ZelqResult> ChangeMyNameAsync(string? userName)
    {
        if (DebugWrapper.CheckAssert(!string.IsNullOrEmpty(userName), static () => "ProfileManager.ChangeMyNameAsync::invalid parameter"))
            return ZelqResult.Failure;

        var answer = await TeamDBController.Instance.ChangeNameAsync(userName);
        // Only these three errors leave the name marked for later and hold back the rankings. Any
        // other answer, even another error, clears a mark left by an earlier try and goes on. The
        // caller gets Success on both ways, so the flag is what tells them apart.
        IsNeedUpdateNameLater = answer.error is DBErrorCode.NoInternetConnection or DBErrorCode.ServerError or DBErrorCode.UnknownError;
        if (IsNeedUpdateNameLater)
            return ZelqResult.Success;

        SubmitToRankings().Forget();
        return ZelqResult.Success;
    }

    /// <summary>Tells every list that the player stands in who he is now. No score rises.</summary>
    [NonTryCatchable]
    internal static Task SubmitToRankings()
    {
        // The leaderboard is always told, the others only while their event is in the state tested
        // here. The tasks are gathered first and awaited together, not one after the other.
        List<Task> uploads = [LeaderboardDataHelper.UploadPlayerDataAsync(null)];
        if (VantrelRaceHelper.VantrelState == VantrelRaceHelperState.Stable)
            uploads.Add(VantrelRaceHelper.SubmitWithoutIncreaseScoreAsync());
        if (StarRaceHelper.VantrelState == VantrelRaceHelperState.Stable)
            uploads.Add(StarRaceHelper.SubmitWithoutIncreaseScoreAsync());
        if (VantrelLeagueHelper.CurState == VantrelLeagueHelper.State.InProgress)
            uploads.Add(VantrelLeagueHelper.SubmitWithoutIncreaseScoreAsync());
        if (VantrelRushHelper.curState == VantrelRushHelper.State.Stable)
            uploads.Add(VantrelRushHelper.SubmitWithoutIncreaseScoreAsync());
        return Wait.All(uploads);
    }

    /// <summary>The golden name has no item.</summary>
    public static string? GetItemIdByNameDeco(NameDecoType type) => type switch
    {
        NameDecoType.JOURNEY1 => ModuleContextHelper.nameDecoJourney1ItemId,
        NameDecoType.HOLIDAY1 => ModuleContextHelper.nameDecoHoliday1ItemId,
        _ => null,
    };

    /// <summary>
    /// The reverse of GetItemIdByNameDeco. NONE means that the item is no name decoration, and
    /// GOLDEN never comes out, as it has no item.
    /// </summary>
    public static NameDecoType GetNameDecoByItemId(string? itemId) => itemId switch
    {
        ModuleContextHelper.nameDecoJourney1ItemId => NameDecoType.JOURNEY1,
        ModuleContextHelper.nameDecoHoliday1ItemId => NameDecoType.HOLIDAY1,
        _ => NameDecoType.NONE,
    };

    /// <summary>
    /// Both ends are excluded: 1 to 3 are known, while 0, 4 and negative numbers are not.
    /// </summary>
    public static bool IsKnownNameDeco(NameDecoType type) => type is > NameDecoType.NONE and < NameDecoType.COUNT;

    /// <summary>While the wallet loads, the player is believed.</summary>
    public static bool HasNameDeco(NameDecoType type) =>
        GetItemIdByNameDeco(type) is { } itemId && (!Wallet.IsValid() || Wallet.GetItemCount(itemId) > 0);

    /// <summary>The values of <see cref="NameDecoKey"/> and <see cref="GoldenNameKey"/>.</summary>
    public static (int nameDeco, int goldenName) ToNameDecoKeyValues(NameDecoType visible) =>
        ((int)visible, visible == NameDecoType.GOLDEN ? 1 : 0);

    /// <summary>
    /// Golden goes by the benefit alone, because HasNameDeco would deny it for want of an item.
    /// HOLIDAY1 shows only if owns says so, and a null owns counts as no; an unknown number such as
    /// 7 gives NONE without asking. The stored choice isn't changed, so it shows again once the
    /// right returns.
    /// </summary>
    public static NameDecoType ResolveVisibleNameDeco(NameDecoType equipped, bool hasGoldenBenefit, Func<NameDecoType, bool>? owns)
    {
        var shows = equipped == NameDecoType.GOLDEN ? hasGoldenBenefit : IsKnownNameDeco(equipped) && owns?.Invoke(equipped) == true;
        return shows ? equipped : NameDecoType.NONE;
    }

    public NameDecoType ReadNameDeco(CommonDBData? common) => CommonDBPrefs.IsReady ? ReadNameDecoFrom(common) : NameDecoType.NONE;

    /// <summary>Older documents only say whether the name is golden.</summary>
    public static NameDecoType ReadNameDecoFrom(CommonDBData? common)
    {
        if (common is null)
            return NameDecoType.NONE;
        // The newer key wins whenever it is present: a document with 0 there and 1 under the
        // golden key gives NONE.
        if (!common.HasKey(NameDecoKey))
            return common.GetInt(GoldenNameKey) == 1 ? NameDecoType.GOLDEN : NameDecoType.NONE;
        var type = (NameDecoType)common.GetInt(NameDecoKey);
        return IsKnownNameDeco(type) ? type : NameDecoType.NONE;
    }

    /// <summary>
    /// A gained decoration replaces the current choice at once. Other items leave everything as it
    /// is and count as success.
    /// </summary>
    public ZelqResult EquipNameDecoOnGain(string? itemId)
    {
        var type = GetNameDecoByItemId(itemId);
        if (type == NameDecoType.NONE)
            return ZelqResult.Success;
        MyNameDecoIdx = (int)type;
        return SaveChoice();
    }

    public ZelqResult CheckGoldenName()
    {
        var hasBenefit = IsGoldenName;
        var benefitSeason = hasBenefit ? SeasonPassManager.Instance.UserData?.seasonNumber ?? -1 : -1;
        // Must come before the keys are set, since it may change the choice that they are worked
        // out from. Without the benefit the season is -1, which no valid current season matches.
        TryAutoEquipGoldenName(hasBenefit, benefitSeason, SeasonPassManager.GetCurrentSeasonNumber());
        SetNameDecoKeys();
        if (CommonDBPrefs.IsReady)
            CommonDBPrefs.Save();
        return ZelqResult.Success;
    }

    /// <summary>Once in a season in which it is earned; who then picks another decoration keeps that.</summary>
    public bool TryAutoEquipGoldenName(bool hasGoldenBenefit, int benefitSeason, int currentSeason)
    {
        // With benefit and current season both 12 and 11 noted last, golden is put on and 12 is
        // noted. A second call in season 12 stops here, and so does a benefit from season 11.
        if (!hasGoldenBenefit || currentSeason < 0 || benefitSeason != currentSeason || currentSeason == GoldenNameAutoEquipSeason)
            return false;
        GoldenNameAutoEquipSeason = currentSeason;
        MyNameDecoIdx = (int)NameDecoType.GOLDEN;
        return true;
    }

    /// <summary>
    /// Writes both keys, so that a reader of the golden key alone still gets an answer: GOLDEN
    /// gives 1 and 1, HOLIDAY1 gives 3 and 0. It doesn't save the document; SaveData and
    /// CheckGoldenName do that afterwards.
    /// </summary>
    public void SetNameDecoKeys()
    {
        var (nameDeco, goldenName) = ToNameDecoKeyValues(MyVisibleNameDeco);
        Publish(NameDecoKey, nameDeco);
        Publish(GoldenNameKey, goldenName);
    }
}
