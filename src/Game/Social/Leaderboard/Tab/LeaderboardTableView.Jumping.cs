/*
 * Shows the jump buttons while the list moves, and glides to either end when one is clicked. Drags
 * reach CheckAndUpdateFocusButton through OnDrag, other movement through TableViewOnScrolling,
 * which leaves it alone while _dragging is set. That check picks the buttons, and ShowFocusButton
 * refills a countdown that a single routine wears down before it fades them. HideAll cuts this
 * short before new data is drawn.
 */
namespace Orbolo.Leaderboard;

// The two buttons that lead to the first and the last row. They come while the list moves, and fade when it rests.
public partial class LeaderboardTableView : IBeginDrag, IDrag, IEndDrag
{
    const float FocusBtnHideDuration = 3, FocusBtnFadeSeconds = .5f;

    [Bound] internal CanvasGroup focusButtonsRoot = null!;
    [Bound] internal Button btnGoTop = null!, btnGoBottom = null!;

    /// <summary>A drag across the list is under way.</summary>
    bool _dragging;

    float _prevScrollPos;
    bool _isHideRoutineRunning;
    float _focusBtnHideTimer;
    [NotCopied] Tween _fadeTween;

    public void OnBeginDrag(PointerEvent e)
    {
        _dragging = true;
        tableView.StopAllRoutines();
    }

    public void OnDrag(PointerEvent e)
    {
        // Without a parent page nothing is shown, as null does not match the pattern, nor while
        // that page is itself being dragged.
        if (ItemDatas.Count > 0 && transform.GetComponentInParentRecursive<IParentScrollPage>() is { Dragging: false })
            CheckAndUpdateFocusButton();
    }

    public void OnEndDrag(PointerEvent e) => _dragging = false;

    void OnClickGoTop()
    {
        tableView.StopAllRoutines();
        tableView.FocusItem(0, 0, FocusSeconds);
    }

    void OnClickGoBottom()
    {
        tableView.StopAllRoutines();
        tableView.FocusItem(ItemDatas.Count - 1, 1, FocusSeconds);
    }

    ZelqResult HideAll()
    {
        btnGoTop.gameObject.SetActive(false);
        btnGoBottom.gameObject.SetActive(false);
        focusButtonsRoot.gameObject.SetActive(false);
        StopAllRoutines();
        // The stopped routine never reaches its own last line, so the flag is cleared here; left
        // set, it would keep ShowFocusButton from starting another.
        _isHideRoutineRunning = false;
        return ZelqResult.Success;
    }

    ZelqResult CheckAndUpdateFocusButton()
    {
        // A row without a cell counts as out of view. With 100 rows and cells for 40 to 50 both
        // buttons show; with a cell for row 0 but none for row 99 only the bottom one does.
        if (ItemDatas.Count > 0)
            return ShowFocusButton(top: tableView.GetListItem(0) == null, bottom: tableView.GetListItem(ItemDatas.Count - 1) == null);
        focusButtonsRoot.gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    ZelqResult ShowFocusButton(bool top, bool bottom)
    {
        // A fade left running would go on lowering the alpha and then switch the root off.
        _fadeTween.Kill();
        focusButtonsRoot.gameObject.SetActive(true);
        focusButtonsRoot.Alpha = 1;
        btnGoTop.gameObject.SetActive(top);
        btnGoBottom.gameObject.SetActive(bottom);
        _focusBtnHideTimer = FocusBtnHideDuration;
        if (!_isHideRoutineRunning)
            StartRoutine(CoHideFocusButtonThrottle());
        return ZelqResult.Success;
    }

    IEnumerator CoHideFocusButtonThrottle()
    {
        _isHideRoutineRunning = true;
        while (_focusBtnHideTimer > 0)
        {
            _focusBtnHideTimer -= Time.Delta;
            yield return null;
        }
        _fadeTween = Tween.Alpha(focusButtonsRoot, 0, FocusBtnFadeSeconds).OnComplete(() => focusButtonsRoot.gameObject.SetActive(false));
        _isHideRoutineRunning = false;
    }
}
