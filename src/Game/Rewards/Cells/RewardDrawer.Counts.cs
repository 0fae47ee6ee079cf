/*
 * Decides which number a reward shows and whether it stands on the plain label or on the ribbon.
 * SetRewardCountText chooses for DrawNewReward and SetLegacyRewardCountText for DrawReward.
 * ShowRibbon hides the plain label, but ShowCount leaves the ribbon alone, so its callers see to
 * that. ItemId and Count must be set beforehand, because IsSinglePack reads them.
 */
namespace Orbolo;

// The count at the foot of the picture, and the ribbon.
public partial class RewardDrawer
{
    const int MinutesInHour = 60;
    static readonly Vector3 ticketPlace = new(4, 0, 0);
    static readonly Dictionary<(string? Format, int Number), string> timeTexts = [];

    /// <summary>A single pack has no number.</summary>
    bool IsSinglePack => CollectionPackItem.IsPack(ItemId) && Count <= 1;

    public void ShowCountOnRibbon(bool onRibbon)
    {
        if (infRoot == null || infCount == null || countText == null)
            return;
        if (onRibbon)
        {
            ShowRibbon(Count.ToString(), isTime: false);
            return;
        }
        infRoot.SetActive(false);
        ShowCount(Count.ToString(), isVisible: true);
    }

    public ZelqResult ToggleCountText(bool val)
    {
        // A single pack stays without a number even when val is true.
        countText.gameObject.SetActive(val && !IsSinglePack);
        return ZelqResult.Success;
    }

    /// <summary>How many packs of this cell are still to be opened.</summary>
    public void SetPackPresentationCount(int remaining)
    {
        if (!CollectionPackItem.IsPack(ItemId))
            return;
        // Stored before the text is set, as IsSinglePack looks at this property: 2 remaining shows
        // "2", while 1 or 0 shows nothing.
        Count = Math.Max(0, remaining);
        SetRewardCountText(new(ItemId!, Count), hideText: false);
    }

    /// <summary>Kept, since lists draw the same few again and again as they scroll.</summary>
    static string TimeText(int minutes)
    {
        // Whole hours only: 59 gives 59m, 90 gives 1h.
        var (key, number) = minutes >= MinutesInHour ? ("{0}h", minutes / MinutesInHour) : ("{0}m", minutes);
        // The key holds the translated format, so another language gets entries of its own.
        var wording = (LocalizationHelper.GetString(key), number);
        if (!timeTexts.TryGetValue(wording, out var text))
            timeTexts[wording] = text = LocalizedStringFormatter.Format(key, number);
        return text;
    }

    void SetRewardCountText(RewardInfo rewardInfo, bool hideText)
    {
        var count = rewardInfo.Count;
        if (rewardInfo.IsInfinity)
        {
            ShowRibbon(TimeText(count), isTime: true);
        }
        else if (rewardInfo.ItemId == "doubleTicket")
        {
            ShowRibbon(count.ToString(), isTime: false);
            // DrawNewReward sets the position back to zero before this, so the shift does not stay
            // on a reused cell.
            itemImage.Live()?.transform.LocalPosition = ticketPlace;
        }
        else
        {
            var hasNumber = !IsSinglePack && !CollectionEmblemItem.IsEmblem(rewardInfo.ItemId);
            // With hideText the label still gets its number, so ToggleCountText can reveal it
            // later.
            ShowCount(hasNumber ? count.ToString() : "", hasNumber && !hideText);
            infCount.Live()?.Text = "";
            infRoot.Live()?.SetActive(false);
        }
    }

    /// <summary>
    /// For these three items Count is in minutes: 150 reads "2h". The time stands on the plain
    /// label here, not on the ribbon.
    /// </summary>
    void SetLegacyRewardCountText() => ShowCount(ItemId switch
    {
        "inf_tripleswap" or "inf_magicbomb" or "inf_waterballoon" => Count < MinutesInHour ? $"{Count}m" : $"{Count / MinutesInHour}h",
        _ => IsSinglePack ? "" : Count.ToString(),
    }, isVisible: !IsSinglePack);

    void ShowCount(string text, bool isVisible)
    {
        countText.Text = text;
        countText.gameObject.SetActive(isVisible);
    }

    void ShowRibbon(string text, bool isTime)
    {
        countText.gameObject.SetActive(false);
        // Needs infRoot; DrawNewReward and ShowCountOnRibbon check it first.
        infRoot!.SetActive(true);
        infIconRoot.Live()?.SetActive(isTime);
        RtlTextHelper.SetText(infCount, text);
    }

    void HideCounts()
    {
        infRoot.Live()?.SetActive(false);
        countText.Live()?.gameObject.SetActive(false);
    }
}
