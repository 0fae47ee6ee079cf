namespace Orbolo;

/// <summary>The bars over the board: goal, moves and score at the top, the boosters at the bottom, and what shows now and then.</summary>
public partial class PlaySceneOverlayHandler : Component
{
    /// <summary>So far above the moves the offer stands when the recycler has its place.</summary>
    const float UfoAdCellsAboveMoveCount = 4;

    [Bound] internal CustomButton btnItemCancel = null!;
    [Bound] internal CustomButton btnTapToSkip = null!;

    /// <summary>More moves for a video.</summary>
    [Bound] internal CustomButton btnRewardAd = null!;
    [Bound(Optional = true)] internal CustomButton? btnRewardAdUfo;
    [Bound] internal CanvasGroup rewardAdGroup = null!;
    [Bound(Optional = true)] internal CanvasGroup? rewardAdUfoGroup;
    [Bound] internal CustomButton btnPause = null!;
    [Bound] internal ItemButtonsHolder itemButtonsHolder = null!;

    /// <summary>Fades away for the clear animation.</summary>
    [Bound] internal CanvasGroup bottomCanvasGroup = null!;

    /// <summary>Covers what is above the bar on tall screens.</summary>
    [Bound] internal RectTransform maskTop = null!;
    [Bound] internal RectTransform bottomRoot = null!;

    // Between the heights of these the bottom bar stays.
    [Bound] internal RectTransform bottomUIMinYMarker = null!;
    [Bound] internal RectTransform bottomUIMaxYMarker = null!;

    [Bound] internal RectTransform topUIRectTr = null!;
    [Bound] internal RectTransform topQuestUIRectTr = null!;
    [Bound] internal GameObject topMissionUI = null!;

    PuzzleCtrl? puzzleCtrl;

    /// <summary>A shot is on its way, and the offers stay dim.</summary>
    bool isAdShotHeld;
    bool hasInitialBottomPosition;
    Vector2 initialBottomPosition;

    public CustomButton GamepadAddMoveButton => btnRewardAdUfo != null && btnRewardAdUfo.gameObject.ActiveSelf
        ? btnRewardAdUfo
        : btnRewardAd;
    public CustomButton GamepadCancelButton => btnItemCancel;
    public RectTransform GamepadUfoHintParent => bottomRoot;

    protected override void OnStart()
    {
        btnItemCancel.Clicked.Add(OnClickItemCancel);
        btnTapToSkip.Clicked.Add(OnClickTapToSkip);
        btnRewardAd.Clicked.Add(OnClickRewardAd);
        btnRewardAdUfo.Live()?.Clicked.Add(OnClickRewardAd);
        btnPause.Clicked.Add(OnClickPause);
    }

    public ZelqResult Init(PuzzleCtrl puzzle)
    {
        puzzleCtrl = puzzle;
        isAdShotHeld = false;
        return SetTopUI();
    }

    public ZelqResult OnLoadLevel()
    {
        Tweens.Kill(bottomCanvasGroup);
        bottomCanvasGroup.Alpha = 1;
        HideRewardAds();
        btnTapToSkip.gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    public ZelqResult OnLeaveScene()
    {
        puzzleCtrl = null;
        return ZelqResult.Success;
    }

    public ZelqResult OnClear()
    {
        btnTapToSkip.gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    public Item GetItemButtonByItemId(string itemId) => itemButtonsHolder.GetItemByItemId(itemId);

    public Transform GetItemPos(string itemId) => itemButtonsHolder.GetTransformByItemId(itemId);

    public GameObject GetMissionUI() => topMissionUI;

    PlaySceneHandler? Page => gameObject.GetInParents<PlaySceneHandler>();
}
