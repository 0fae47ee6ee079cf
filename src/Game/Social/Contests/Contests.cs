namespace Orbolo;

/// <summary>What the screens of the races, the derby, the rush and the league do alike.</summary>
public static class Contests
{
    public const string NeedsInternetText = "You need an internet connection to join the event";

    /// <summary>The ranks from 1 to this one win a chest.</summary>
    public const int ChestRanks = 3;

    /// <summary>The data of a contest's screen are waited for no longer than this.</summary>
    public const float DataWaitSeconds = 7;

    const string MyNumberLetters = "MikadoBold_Normal_Green_Outline_Shadow_Thick";
    const string OtherNumberLetters = "MikadoBold_Normal_Gray_Outline_Shadow_Thick";

    /// <summary>The service can be asked now.</summary>
    public static bool IsConnected => Reachability.IsOnline && !TrovaneHelper.IsServiceUnavailable && TrovaneHelper.IsReady;

    public static bool IsJoined(this JoinResultType result) => result is JoinResultType.Success or JoinResultType.AlreadyJoined;

    /// <summary>Asks a player who has no name for one. False when he backs out.</summary>
    [SkipExecTimeCheck]
    public static async Task<bool> EnsureNameAsync() =>
        TeamDBController.Instance.IsMyUserExist() || await Scene.ShowAsync(nameof(InputNamePopup), true) is not null;

    /// <summary>Logs in again after a maintenance, and sends the scores that are still owed.</summary>
    /// <param name="where">Names the caller in the log.</param>
    [NonTryCatchable]
    public static async Task CatchUpAsync(string where)
    {
        if (TrovaneHelper.IsDisconnectedByServiceUnavailable && !TrovaneHelper.IsServiceUnavailable)
        {
            await ServerUnavailableNotice.TryReconnectAsync();
            await ServerUnavailableNotice.TryAwaitAsync(VantrelHelper.Instance.UpdateAll(), where);
        }
        await VantrelPendingScoreFlusher.FlushAsync();
    }

    /// <summary>Logs in again after a maintenance. While one lasts, only who takes part may look; all others are told why not.</summary>
    [NonTryCatchable]
    public static async Task<bool> MayOpenAsync(Func<bool> takesPart)
    {
        await ServerUnavailableNotice.EnsureReconnectedAsync();
        if (!TrovaneHelper.IsServiceUnavailable || takesPart())
            return true;
        ServerUnavailableNotice.ShowEntryBlocked();
        return false;
    }

    /// <summary>False when they are not all done after <see cref="DataWaitSeconds"/>.</summary>
    [NonTryCatchable]
    public static async Task<bool> AllInTime(params Task[] reads)
    {
        var all = Wait.All(reads);
        var deadline = Time.Now + DataWaitSeconds;
        if (!all.IsCompleted)
            await Wait.Until(() => all.IsCompleted || Time.Now >= deadline);
        return all.IsCompleted;
    }

    /// <summary>Locks the screen and shows that something loads, without a curtain.</summary>
    public static ScreenMultiLock Busy() => new(enableCurtain: false, "", enableIndicator: true);

    /// <summary>Shows the maintenance toast during a maintenance, and answers whether it did.</summary>
    public static bool IsInMaintenance()
    {
        if (TrovaneHelper.IsServiceUnavailable)
            ServerUnavailableNotice.ShowMaintenanceToast();
        return TrovaneHelper.IsServiceUnavailable;
    }

    /// <summary>Numbers are outlined in green in the player's own row.</summary>
    public static void SetNumberLetters(this Label label, bool isMe) =>
        label.Material = MaterialCacheHelper.Get(isMe ? MyNumberLetters : OtherNumberLetters);

    /// <summary>White numbers need to be larger than dark ones: their outline takes some of them away.</summary>
    public static Label InNumberLetters(this Label label)
    {
        new TextLook(34, Pal.White).ApplyTo(label);
        return label;
    }

    /// <summary>During a maintenance a label says so, in place of its own words about the connection.</summary>
    public static void ExplainOffline(this Label label)
    {
        var ownWords = label.Get<LocalizationText>();
        ownWords.Live()?.Enabled = !TrovaneHelper.IsServiceUnavailable;
        if (TrovaneHelper.IsServiceUnavailable)
            RtlTextHelper.SetText(label, ServerUnavailableNotice.GetServiceUnavailableMessage());
        else if (ownWords != null)
            label.Write(ownWords.textKey);
    }

    /// <summary>The picture of a player who stands alone, with his emblem at its corner.</summary>
    public static void ShowPlayer(this ProfileCard card, bool isMe, CommonDBData? common)
    {
        if (isMe)
        {
            card.ShowMe();
            return;
        }
        var (avatar, frame) = ProfileManager.Instance.GetProfileIdxByCommonDB(common);
        card.ShowOther(avatar, frame, common?.GetString("CollectionEmblem"));
    }

    public static void ShowMe(this ProfileCard card)
    {
        card.SetMyData();
        card.SetEmblem(CollectionManager.Profile.equippedEmblem, ProfileCard.EmblemAnchor.BottomRight);
        card.SetShown(true);
    }

    public static void ShowOther(this ProfileCard card, int avatarIdx, int frameIdx, string? emblemId)
    {
        card.SetData(avatarIdx, frameIdx);
        card.SetEmblem(emblemId, ProfileCard.EmblemAnchor.BottomRight);
        card.SetShown(true);
    }

    /// <summary>Gives the name in this label the decoration of its owner.</summary>
    public static ZelqResult Decorate(this Label name, ProfileManager.NameDecoType decoration) =>
        name.gameObject.GetOrAdd<PremiumTextHelper>().ApplyNameDeco(name, decoration);

    public static void Undecorate(this Label name) => name.Get<PremiumTextHelper>().Live()?.ClearNameDeco();

    /// <summary>Switches the object of a part, if there is one.</summary>
    public static void SetShown(this Component? part, bool isShown) => part.Live()?.gameObject.SetActive(isShown);

    /// <summary>The first, the second, or for any other rank the third of three things.</summary>
    public static T ByRank<T>(int rank, T gold, T silver, T bronze) => rank switch { 1 => gold, 2 => silver, _ => bronze };
}
