namespace Orbolo;

// A change of rank: the list shows the others, and the pinned row travels through them. A slot is a place in the list,
// counted from 0 and fractional on the way.
public abstract partial class LocalDummyLeaderboardView
{
    internal float holdBeforeScrollSeconds = .5f;
    internal float scrollSecondsPerRow = .18f, minScrollSeconds = .5f, maxScrollSeconds = 2;

    /// <summary>How many rows ahead of the traveller the others begin to give way.</summary>
    internal float swapWindowRows = 1;
    internal float arrivePunchScale = .12f, arrivePunchSeconds = .24f;

    List<LeaderboardEntry>? travelEntries;
    bool isPlayingRankChange;
    int lastTravelRank;
    ScrollMovement scrollMovementBackup;
    bool scrollMovementSaved;
    Transform? pinnedParent;
    Vector2 pinnedAnchorMin, pinnedAnchorMax, pinnedPivot;
    bool suppressMyItemPin;

    /// <summary>The player's row has passed another.</summary>
    protected virtual void OnRankChangeStepped(int displayRank) { }

    /// <param name="isRankUp">True also when the rank has stayed.</param>
    protected virtual void OnRankChangeArrived(Vector3 worldPosition, Vector2 cellSize, bool isRankUp) { }

    /// <summary>For a list that has been refreshed before. Cancelling it is no failure: the list then shows the board as it is.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> PlayRankChangeAsync(int fromRank, int toRank, CancellationToken token = default)
    {
        if (isPlayingRankChange)
            return ZelqResult.Success;
        isPlayingRankChange = true;
        try
        {
            if (LoadEntries() is not { Count: >= 2 } list || MyRank <= 0)
                return ZelqResult.Success;
            travelEntries = BuildTravelList(list);
            if (travelEntries is not null)
                await ChangeRankAsync(Math.Clamp(fromRank - 1, 0, list.Count - 1), Math.Clamp(toRank - 1, 0, list.Count - 1), token);
        }
        catch (OperationCanceledException)
        {
            // The screen was closed, or the show skipped.
        }
        finally
        {
            travelEntries = null;
            isPlayingRankChange = false;
            EndDrivenScroll();
            if (this != null && myItem != null)
                Refresh(false);
            UnpinMyItem();
        }
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    async Task ChangeRankAsync(int startSlot, int arriveSlot, CancellationToken token)
    {
        using var either = CancellationTokenSource.CreateLinkedTokenSource(token, Alive);
        Refresh(true);
        BeginDrivenScroll();
        SetScrollForSlot(startSlot);
        tableView.RefreshAll();
        PinMyItem();
        lastTravelRank = 0;
        ApplyTravelLayout(startSlot);
        await Wait.Seconds(holdBeforeScrollSeconds, either.Token);

        var duration = Math.Max(Math.Min(Math.Abs(arriveSlot - startSlot) * scrollSecondsPerRow, maxScrollSeconds), minScrollSeconds);
        await TravelAsync(startSlot, arriveSlot, duration, either.Token);
        await PunchMyItemAsync(either.Token);
        NotifyRankChangeArrived(isRankUp: arriveSlot <= startSlot);
    }

    /// <summary>The others, numbered as if the player weren't there.</summary>
    static List<LeaderboardEntry>? BuildTravelList(IReadOnlyList<LeaderboardEntry> list)
    {
        var mine = FindMyIndex(list);
        return mine < 0 ? null : [.. list.Where((_, i) => i != mine).Select((entry, i) => entry with { Rank = i + 1 })];
    }

    [NonTryCatchable]
    async Task TravelAsync(int fromSlot, int toSlot, float duration, CancellationToken token)
    {
        for (var elapsed = 0f; elapsed < duration;)
        {
            await Wait.NextFrame(token);
            elapsed += Time.Delta;
            SetTravelProgress(fromSlot, toSlot, Smooth(elapsed / duration));
        }
        SetTravelProgress(fromSlot, toSlot, 1);
    }

    void SetTravelProgress(int fromSlot, int toSlot, float rate)
    {
        var slot = float.Lerp(fromSlot, toSlot, Math.Clamp(rate, 0, 1));
        SetScrollForSlot(slot);
        ApplyTravelLayout(slot);
    }

    /// <summary>The rows below the traveller stand one lower, which leaves a gap for it.</summary>
    void ApplyTravelLayout(float slot)
    {
        var step = RowStep();
        if (step <= 0 || travelEntries is null)
            return;
        var window = Math.Max(swapWindowRows, .01f);
        var first = tableView.GetGroupRect(0);
        var firstCentre = first.Y - first.Height / 2;
        var passing = Math.Clamp((int)MathF.Floor(slot + .5f), 0, travelEntries.Count);
        for (var i = 0; i < travelEntries.Count; i++)
        {
            if (tableView.GetListItem(i).Live() is not { } cell)
                continue;
            var givenWay = Smooth((i + .5f - slot) / window + .5f);
            cell.AnchoredPosition = cell.AnchoredPosition with { Y = firstCentre - step * (i + givenWay) };
            cell.Get<LocalDummyLeaderboardItem>().Live()?.ApplyDisplayRank(i < passing ? i + 1 : i + 2);
        }
        SetPinSlot(firstCentre - step * slot);

        var rank = passing + 1;
        myItem.Live()?.ApplyDisplayRank(rank);
        if (lastTravelRank != 0 && lastTravelRank != rank)
            OnRankChangeStepped(rank);
        lastTravelRank = rank;
    }

    static float Smooth(float part)
    {
        var t = Math.Clamp(part, 0, 1);
        return t * t * (3 - 2 * t);
    }

    float RowStep() => tableView.GetGroupRect(0).Height + tableView.Spacing.Y;

    /// <summary>Where the content stands when a slot is in the middle of the window.</summary>
    Vector2 ScrollForSlot(float slot)
    {
        var current = tableView.Content.Live()?.AnchoredPosition ?? Vector2.Zero;
        var step = RowStep();
        if (step <= 0)
            return current;
        var windowHeight = tableView.Window.Size.Y;
        var rows = (travelEntries?.Count ?? 0) + 1;
        var furthest = Math.Max(0, step * rows - tableView.Spacing.Y - windowHeight);
        return current with { Y = Math.Clamp(step * slot - (windowHeight - tableView.GetGroupRect(0).Height) / 2, 0, furthest) };
    }

    void SetScrollForSlot(float slot)
    {
        if (tableView.Content.Live() is not { } content)
            return;
        content.AnchoredPosition = ScrollForSlot(slot);
        // Rows that come into sight are made now, so that they are laid out in this very frame.
        tableView.Scrolled.Raise(tableView.NormalizedPosition);
    }

    /// <summary>The list is a row shorter than what it shows, and must not spring back.</summary>
    void BeginDrivenScroll()
    {
        scrollMovementBackup = tableView.Movement;
        scrollMovementSaved = true;
        tableView.Movement = ScrollMovement.Free;
        tableView.StopMovement();
    }

    void EndDrivenScroll()
    {
        if (!scrollMovementSaved || this == null || tableView == null)
            return;
        scrollMovementSaved = false;
        tableView.StopMovement();
        tableView.Movement = scrollMovementBackup;
    }

    /// <summary>Lifts the pinned row into the window, above the others.</summary>
    void PinMyItem()
    {
        if (myItem == null || myItemRect == null)
            return;
        suppressMyItemPin = true;
        pinnedParent = myItemRect.Parent;
        pinnedAnchorMin = myItemRect.AnchorMin;
        pinnedAnchorMax = myItemRect.AnchorMax;
        pinnedPivot = myItemRect.Pivot;
        myItemRect.SetParent(tableView.Window, keepWorld: false);
        myItemRect.SetAsLastSibling();
        myItemRect.Pivot(.5f, .5f).At(0, 0);
        myItem.SetActiveOnlyView(true);
        SetPinRootsActive(false);
    }

    void UnpinMyItem()
    {
        if (this == null)
            return;
        SetPinRootsActive(true);
        if (myItem != null && myItemRect != null && pinnedParent != null)
        {
            myItemRect.SetParent(pinnedParent, keepWorld: false);
            myItemRect.AnchorMin = pinnedAnchorMin;
            myItemRect.AnchorMax = pinnedAnchorMax;
            myItemRect.Pivot = pinnedPivot;
            myItem.SetActiveOnlyView(false);
        }
        pinnedParent = null;
        suppressMyItemPin = false;
        CheckAndActiveMyItem();
    }

    void SetPinRootsActive(bool isActive)
    {
        myItemTopRoot.Live()?.gameObject.SetActive(isActive);
        myItemBottomRoot.Live()?.gameObject.SetActive(isActive);
    }

    /// <param name="contentY">The height in the list's content at which the pinned row is to stand.</param>
    void SetPinSlot(float contentY)
    {
        if (myItemRect != null)
            myItemRect.Position = myItemRect.Position with { Y = tableView.Content!.ToWorld(new(0, contentY, 0)).Y };
    }

    [NonTryCatchable]
    async Task PunchMyItemAsync(CancellationToken token)
    {
        if (myItem == null || arrivePunchScale <= 0 || arrivePunchSeconds <= 0)
            return;
        for (var elapsed = 0f; elapsed < arrivePunchSeconds;)
        {
            await Wait.NextFrame(token);
            if (myItem == null)
                return;
            elapsed += Time.Delta;
            myItem.transform.LocalScale = new(1 + MathF.Sin(MathF.PI * Math.Min(1, elapsed / arrivePunchSeconds)) * arrivePunchScale);
        }
        myItem.transform.LocalScale = Vector3.One;
    }

    void NotifyRankChangeArrived(bool isRankUp)
    {
        if (myItemRect != null)
            OnRankChangeArrived(myItemRect.Position, myItemRect.Size, isRankUp);
    }
}
