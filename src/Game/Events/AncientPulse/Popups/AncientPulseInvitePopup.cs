/*
 * Shows a list of simulated partners for one slot and passes the chosen one's seed to the manager.
 * OnWillEnter resets the state and calls BuildCandidates, which derives the seeds from the season,
 * the matched slots and refreshCount. A tap on a row comes back through OnAccept, which closes the
 * popup, or OnReject, which removes the row; when none is left, the empty view offers a reset with
 * new seeds. The flags isAnswered and isRejecting keep taps during closing or a row's removal from
 * acting twice.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

/// <summary>Offers partners for an empty slot. It closes with the index of the slot that got one, or with nothing.</summary>
public sealed class AncientPulseInvitePopup : BasePopupHandler
{
    const int SeedFactor = 486187739;

    [Bound] internal RectTransform candidateRoot = null!;
    [Bound] internal GameObject emptyRoot = null!;
    [Bound] internal Label emptyText = null!;
    [Bound] internal CustomButton btnRefresh = null!;
    [Bound] internal AncientPulseTutorialArea tutorialArea = null!;

    /// <summary>
    /// Holds the rows that may still be answered. A rejected row leaves it before its object is
    /// destroyed, and both tap handlers check it.
    /// </summary>
    [NotCopied] readonly List<AncientPulseInviteUserItem> items = [];
    int refreshCount;
    int targetSlotIndex = -1;
    bool isRejecting, isAnswered, isBlockedBySeasonEnd;

    static AncientPulseManager Manager => AncientPulseManager.Instance;

    /// <param name="param">The index of the slot.</param>
    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        targetSlotIndex = param as int? ?? -1;
        isRejecting = isAnswered = isBlockedBySeasonEnd = false;
        emptyText.Write("Looking for someone else?\nTap below to reset and try again!");
        // Reopening the popup starts from the first list again, so rejected candidates come back.
        refreshCount = 0;
        BuildCandidates();
        return ZelqResult.Success;
    }

    /// <summary>The arrow finds its place once the panel stands still.</summary>
    public override ZelqResult OnDidEnter(object? param)
    {
        RefreshTutorialGuide();
        return base.OnDidEnter(param);
    }

    public override ZelqResult OnWillLeave()
    {
        // Set here too, as the popup can close without an accept. Late taps are then ignored, and
        // a removal that is still running can't bring the tutorial back.
        isAnswered = true;
        tutorialArea.Hide();
        return base.OnWillLeave();
    }

    public override ZelqResult OnDidLeave()
    {
        base.OnDidLeave();
        // The toast waits until the popup has gone; OnAccept only sets the flag.
        if (isBlockedBySeasonEnd)
            AncientPulseLook.ToastFinished();
        isBlockedBySeasonEnd = false;
        return ZelqResult.Success;
    }

    [Template(nameof(AncientPulseInvitePopup))]
    static GameObject Build() => PopupFrame.Build<AncientPulseInvitePopup>("Invite", new(660, 1090), (popup, body) =>
    {
        body.Icon("pulse_head_0", 84).FromTop(-262, 106);
        body.Label("Choose a partner to wake this Guardian with!", TextLook.Body, 500, lines: 2).FromTop(34, 106);
        var well = body.Well(612, 892).FromTop(0, 604);
        var column = well.Column(6, 588, 868);
        column.Align = ChildAlign.UpperCentre;
        // PlayRemoveAsync closes the gap by animating a row's preferred height, which relies on
        // the column setting heights.
        column.SetsHeights = true;
        popup.candidateRoot = column.gameObject.rect;

        var empty = well.Rect("Nobody left", 560, 800).Off();
        empty.Picture("pulse_plinth").At(0, 30);
        empty.Picture("pulse_guardian_1_0").At(0, 30);
        empty.Icon("pulse_socket_1", 75).At(0, 92);
        popup.emptyRoot = empty.gameObject;
        popup.emptyText = empty.Label("", TextLook.Body with { Size = 29 }, 540, lines: 3).At(0, -110);
        popup.btnRefresh = empty.MainButton("Reset").At(0, -260).OnClick(popup.OnClickRefresh);
        popup.tutorialArea = AncientPulseTutorialArea.Build(body.Parent!.Parent!);
    }, Tone.Yellow);

    /// <summary>The same candidates come again until one is accepted or the list is refreshed.</summary>
    int MakeBaseSeed()
    {
        var season = Manager.UserData.Season;
        var seed = (int)season.SeasonSeed & int.MaxValue;
        // The refresh count and the matched count enter at different stages of the product, so
        // that raising either one changes the seed in its own way. The products overflow int, and
        // the arithmetic relies on that wrapping.
        return DummyPlayerData.NotZero((seed * SeedFactor + refreshCount) * SeedFactor + season.MatchedSlotCount);
    }

    void BuildCandidates()
    {
        ClearItems();
        HashSet<int> usedNicknames = [];
        var firstSeed = MakeBaseSeed() + 1;
        for (var i = 0; i < InviteCandidateCount; i++)
        {
            var seed = firstSeed + i * AncientPulseDummyProfileProvider.SeedStep;
            // The seed is passed by reference and may come back changed. The row must be bound to
            // the returned one, or accepting it would give a partner other than the one shown.
            var profile = Manager.ResolveUniqueProfile(ref seed, usedNicknames);
            var item = Templates.Get(nameof(AncientPulseInviteUserItem))!.Create<AncientPulseInviteUserItem>(candidateRoot);
            item.Bind(seed, profile, OnAccept, OnReject);
            items.Add(item);
        }
        RefreshEmptyState();
        RefreshTutorialGuide();
    }

    void ClearItems()
    {
        // Comes before the rows are destroyed, because the tutorial may be holding up the accept
        // button of the first one.
        tutorialArea.RestoreAll();
        items.ForEach(static item => Destroy(item.gameObject));
        items.Clear();
    }

    void RefreshEmptyState()
    {
        emptyRoot.SetActive(items.Count == 0);
        btnRefresh.gameObject.SetActive(items.Count == 0);
        candidateRoot.gameObject.SetActive(items.Count > 0);
    }

    void RefreshTutorialGuide()
    {
        if (!AncientPulsePopup.IsTutorialGuiding || items.Count == 0 || isAnswered)
        {
            tutorialArea.Hide();
            return;
        }
        const int step = AncientPulsePopup.AcceptStep;
        if (!tutorialArea.gameObject.ActiveSelf)
            tutorialArea.Show();
        // The first row can be a different one from last time, after a reject or a reset, so the
        // old button is put back before the new one is raised. The layout is rebuilt first because
        // new or moved rows need their final places before the arrow is aimed.
        tutorialArea.RestoreAll();
        tutorialArea.SetMessage(AncientPulsePopup.GetTutorialMessage(step), GetTutorialBox(step));
        Layout.Rebuild(candidateRoot);
        var accept = items[0].AcceptAnchor;
        tutorialArea.ElevateUI(accept);
        tutorialArea.SetGuideArrow(true, accept, GuideArrowDirection.Right, InviteTutorialArrowDistance, InviteTutorialArrowOffset);
    }

    void OnAccept(AncientPulseInviteUserItem item)
    {
        if (isAnswered || !items.Contains(item))
            return;
        // Set before anything else, so that a second tap can't accept another partner while the
        // popup closes.
        isAnswered = true;
        tutorialArea.Hide();
        isBlockedBySeasonEnd = !Manager.IsTimerRunning;
        // After the season's end the manager is not asked at all. Either that or a negative answer
        // closes the popup with null.
        var slotIndex = isBlockedBySeasonEnd ? -1 : Manager.AcceptInvite(item.Seed, targetSlotIndex);
        Scene.CloseByNamePopup(nameof(AncientPulseInvitePopup), slotIndex >= 0 ? slotIndex : null);
    }

    void OnReject(AncientPulseInviteUserItem item)
    {
        if (!isRejecting && items.Contains(item))
            RejectAsync(item).Forget();
    }

    async Task RejectAsync(AncientPulseInviteUserItem item)
    {
        isRejecting = true;
        try
        {
            // Taken out before the animation, so an accept tap on the shrinking row is ignored.
            // The empty view is refreshed only after the wait, and so the last row finishes
            // shrinking before the reset button appears.
            items.Remove(item);
            tutorialArea.RestoreAll();
            await item.PlayRemoveAsync();
            // The row may be gone after the wait if the popup was closed meanwhile.
            Destroy(item.Live()?.gameObject);
            RefreshEmptyState();
            RefreshTutorialGuide();
        }
        finally
        {
            isRejecting = false;
        }
    }

    void OnClickRefresh()
    {
        refreshCount++;
        BuildCandidates();
    }
}
