/*
 * Moves the scroll view up while a keyboard covers the foot of the screen. OnStart has
 * CacheKeyboardState store the resting position, OnUpdate then starts a tween whenever the covered
 * height has changed, and OnDisable puts the view back at once through
 * ResetScrollViewKeyboardOffset.
 */
namespace Orbolo;

// Lifts the list above a keyboard on the screen.
public partial class TeamChatUI
{
    const float KeyboardScrollMoveDuration = .25f;
    const float MessageBarBottomHeight = 100, KeyboardScrollExtraReduction = 80;
    /// <summary>
    /// Means that no height has been applied yet. Even a covered height of 0 differs from it, so
    /// the first update after a reset works out the offset anew.
    /// </summary>
    const float NoHeight = -1;

    [NotCopied] RectTransform? _scrollViewRect, _scrollViewParentRect;
    [NotCopied] Tween _keyboardMoveTween;
    float _scrollViewOriginalPosY;
    float _appliedKeyboardPixelHeight = NoHeight;

    protected override void OnUpdate() => UpdateScrollViewByKeyboard();

    void CacheKeyboardState()
    {
        _scrollViewRect = tableView.gameObject.rect;
        _scrollViewParentRect = _scrollViewRect.Parent as RectTransform;
        _scrollViewOriginalPosY = _scrollViewRect.AnchoredPosition.Y;
    }

    [CalledPerFrame]
    void UpdateScrollViewByKeyboard()
    {
        if (_scrollViewRect == null || _scrollViewParentRect == null
            || Keyboard.CoveredHeight.Approximately(_appliedKeyboardPixelHeight))
            return;
        _appliedKeyboardPixelHeight = Keyboard.CoveredHeight;
        var local = ConvertPixelHeightToScrollViewLocal(_appliedKeyboardPixelHeight);
        // A keyboard 500 high in local units lifts the list by 500 - 100 - 80 = 320, and one 150
        // high does not lift it. A list that fits its window stays put.
        var offset = IsContentScrollable() ? Math.Max(0, local - MessageBarBottomHeight - KeyboardScrollExtraReduction) : 0;
        _keyboardMoveTween.Kill();
        _keyboardMoveTween = Tween.MoveAnchoredY(_scrollViewRect, _scrollViewOriginalPosY + offset, KeyboardScrollMoveDuration)
            .Ease(Ease.OutCubic);
    }

    bool IsContentScrollable() => tableView.Content!.Size.Y > tableView.Window.Size.Y + 1;

    /// <summary>
    /// Taking the difference of two converted points cancels the parent's origin and leaves a plain
    /// length.
    /// </summary>
    float ConvertPixelHeightToScrollViewLocal(float pixels) => pixels <= 0
        ? 0
        : Math.Abs(
            CanvasPoint.ToLocal(_scrollViewParentRect!, new(0, pixels)).Y - CanvasPoint.ToLocal(_scrollViewParentRect!, Vector2.Zero).Y);

    void ResetScrollViewKeyboardOffset()
    {
        _keyboardMoveTween.Kill();
        _appliedKeyboardPixelHeight = NoHeight;
        if (_scrollViewRect != null)
            _scrollViewRect.AnchoredPosition = _scrollViewRect.AnchoredPosition with { Y = _scrollViewOriginalPosY };
    }
}
