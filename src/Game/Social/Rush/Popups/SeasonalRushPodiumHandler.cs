namespace ZelqPlatform.VantrelRush.Template;

/// <summary>Puts the three best of a rush group on the podium, and all others into the list below it.</summary>
public class SeasonalRushPodiumHandler : Component
{
    const int maxRank = 3;
    const float StepSeconds = .15f;
    const string appearSoundKey = "dash_image_open";
    const string divideLintStringKey = "At least 1 {0} is required for rewards.";

    static readonly Vector3 myRankEffect = new(1.7f);

    /// <summary>First place first.</summary>
    [Bound] internal SeasonalRushPodiumRankInfo[] rankInfos = null!;

    [Bound] internal SeasonalRushTableView tableView = null!;

    /// <summary>The glow behind the player, and where it stands on each step.</summary>
    [Bound] internal GameObject effectForMe = null!;

    [Bound] internal Transform[] backGlowParentPos = null!;

    /// <summary>Stands before those who have no token yet.</summary>
    [Bound] internal GameObject divideLine = null!;

    [Bound] internal Label divideLineText = null!;

    [NotCopied] List<VantrelItemData> upperItemDatas = [], lowerItemDatas = [];
    [NotCopied] VantrelRushData? rushData;
    int divideLineIdx = -1;

    public ZelqResult SetData(VantrelRushData data)
    {
        rushData = data;
        if (data.leaderboardData?.itemDatas is not { Count: > 0 } entries)
            return ZelqResult.Success;

        var byScore = entries.OrderByDescending(static entry => entry.Score).ToList();
        upperItemDatas = [.. byScore.Where(static entry => entry.Score >= 1).Take(maxRank)];
        lowerItemDatas = byScore[upperItemDatas.Count..];
        divideLineIdx = lowerItemDatas.FindIndex(static entry => entry.Score == 0);

        effectForMe.SetActive(false);
        for (var index = 0; index < maxRank; index++)
            FillSlot(index);
        Redraw(lowerItemDatas);
        ShowRankAnim(Alive).Forget();
        if (SeasonalRushThemeHandler.CurrentTheme is { } theme)
            divideLineText.Write(divideLintStringKey, LocalizationHelper.GetString(theme.seasonSingularEventKey));
        return ZelqResult.Success;
    }

    /// <summary>Where the prize of a rank stands, if it is a single thing.</summary>
    public Transform? FindSingleRewardCell(int rank) =>
        rankInfos.ElementAtOrDefault(rank - 1).Live() is { gameObject.ActiveInHierarchy: true } slot ? slot.SingleRewardCell : null;

    public ZelqResult Redraw(List<VantrelItemData>? list)
    {
        Abandon();
        return UpdateList(list, null);
    }

    public ZelqResult UpdateList(List<VantrelItemData>? list, Action? onPostUpdate)
    {
        tableView.PrepareMyItem();
        if (list is null)
            return ZelqResult.Failure;

        lowerItemDatas = list;
        tableView.SetDivideLine(divideLine, divideLineIdx);
        tableView.SetItemDatas(list);
        tableView.SetRewardInfos(null);
        if (rushData?.myData?.rank > maxRank)
            tableView.UpdateMyItem();
        tableView.RefreshAll();
        StartRoutine(PinMyItem(onPostUpdate));
        return ZelqResult.Success;
    }

    public ZelqResult Abandon()
    {
        StopAllRoutines();
        return tableView.Abandon();
    }

    public ZelqResult ScrollToItem(int idx) => tableView.ScrollToItem(idx);

    IEnumerator PinMyItem(Action? onPostUpdate)
    {
        yield return null;
        tableView.CheckAndActiveMyItem();
        onPostUpdate?.Invoke();
    }

    void FillSlot(int index)
    {
        var slot = rankInfos[index];
        slot.ToggleObject(index < upperItemDatas.Count);
        if (upperItemDatas.ElementAtOrDefault(index) is not SeasonalRushItemData entry)
            return;

        var isMe = entry.UserId == TrovaneHelper.UserId;
        var rewards = VantrelCommon.GetRewardInfos(rushData!.rankingDocument?.rewardInfo, index + 1);
        slot.SetProfile(isMe, entry);
        slot.SetData(entry.Name, entry.Score, index, entry.GetNameDeco(), isMe, rewards);
        if (!isMe)
            return;
        effectForMe.transform.SetParent(backGlowParentPos[index], keepWorld: false);
        effectForMe.transform.LocalPosition = Vector3.Zero;
        effectForMe.transform.LocalScale = Vector3.Zero;
        effectForMe.transform.SetAsFirstSibling();
        effectForMe.SetActive(true);
    }

    /// <summary>The players appear from the lowest step to the highest.</summary>
    async Task<ZelqResult> ShowRankAnim(CancellationToken token)
    {
        var slots = rankInfos[..upperItemDatas.Count];
        Array.ForEach(slots, static slot => slot.SetDestAnim(false));
        var result = await Quietly.Run(async () =>
        {
            for (var i = slots.Length - 1; i >= 0; i--)
            {
                SoundWrapper.Play(appearSoundKey);
                if (i == 0)
                    _ = Tween.Scale(effectForMe, myRankEffect, SeasonalRushPodiumRankInfo.AppearSeconds);
                slots[i].ShowRankAnim();
                await Wait.Seconds(StepSeconds, token);
            }
        });
        Array.ForEach(slots, static slot => slot.Live()?.SetDestAnim(true));
        return result;
    }

    /// <summary>For the ranking's template.</summary>
    internal static SeasonalRushPodiumHandler Build(RectTransform area, float floor, RectTransform list)
    {
        var podium = area.Add<SeasonalRushPodiumHandler>();
        var steps = area.Podium(floor, KeyColour.Teal, SeasonalRushLook.Token);
        podium.rankInfos = [.. steps.Select(static (step, index) => SeasonalRushPodiumRankInfo.Build(step, index + 1))];
        podium.backGlowParentPos = [.. steps.Select(step => step.Avatar)];
        podium.effectForMe = area.Rays(150, KeyColour.Honey.Light).Off().gameObject;
        podium.tableView = VantrelRushTableView.Build<SeasonalRushTableView>(list);

        var line = podium.tableView.tableView.Content!.Rect("Divider", ListLayout.ItemWidth, ListLayout.DivideLineHeight).Off();
        podium.divideLine = line.gameObject;
        podium.divideLineText = line.Label("", TextLook.Label, 620).At(0, 2);
        return podium;
    }
}
