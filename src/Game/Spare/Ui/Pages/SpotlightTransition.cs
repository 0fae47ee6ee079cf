namespace ZelqModule.Gondrel;

/// <summary>Closes a round hole in a black cover and opens it again.</summary>
/// <param name="duration">Seconds of both ways together.</param>
public class SpotlightTransition(float duration) : IPageTransition
{
    public static readonly Tint MASKED = Tint.White, TRANSPARENT = Tint.Clear;

    const int CircleRadius = 300;

    readonly Vector2 _outSizeDelta = Vector2.Zero;
    Vector2 _inSizeDelta = new(1300);
    Canvas? _canvas;
    Image? _maskImage;

    public float Duration { get; set; } = duration;

    /// <summary>The hole.</summary>
    public Image MaskImage
    {
        get
        {
            if (_maskImage.Live() is { } known)
                return known;
            _canvas = TransitionCanvas.Make("[SpotlightTransition]");
            var size = ((RectTransform)_canvas.transform).Size;
            _inSizeDelta = new(Math.Max(size.X, size.Y) * 1.2f);

            _maskImage = GameObject.Rect("Mask", _canvas.transform).Add<Image>();
            _maskImage.Rect.SizeDelta = _outSizeDelta;
            _maskImage.KeepsAspect = true;
            _maskImage.Sprite = new("circle", GetCircleTexture(CircleRadius)!, pixelsPerUnit: 100);
            var mask = _maskImage.Add<Mask>();
            mask.ShowsShape = false;

            var cover = GameObject.Rect("MaskBg", _maskImage.transform).Add<CutoutMaskUI>();
            cover.Rect.SizeDelta = new(3000);
            cover.Color = Tint.Black;
            return _maskImage;
        }
    }

    [SkipExecTimeCheck]
    public Task<int> TransitionOut(IPageHandler outPage) => Resize(isOpening: false, Ease.OutQuad);

    [SkipExecTimeCheck]
    public Task<int> TransitionIn(IPageHandler page) => Resize(isOpening: true, Ease.InQuad);

    [SkipExecTimeCheck]
    async Task<int> Resize(bool isOpening, Ease ease)
    {
        var hole = MaskImage;
        var (from, to) = isOpening ? (_outSizeDelta, _inSizeDelta) : (_inSizeDelta, _outSizeDelta);
        hole.Rect.SizeDelta = from;
        _canvas!.gameObject.SetActive(true);
        await Tween.Size(hole, to, Duration * .5f).Ease(ease).OnComplete(() => _canvas.gameObject.SetActive(false));
        return ZelqConstants.Success;
    }

    /// <summary>A white disc with a hard edge.</summary>
    public static Texture? GetCircleTexture(int radius)
    {
        var side = radius * 2;
        var pixels = new uint[side * side];
        for (var y = 0; y < side; y++)
            for (var x = 0; x < side; x++)
                if ((radius - x) * (radius - x) + (radius - y) * (radius - y) < radius * radius)
                    pixels[y * side + x] = uint.MaxValue;
        return Texture.OfColours("circle", side, side, pixels);
    }
}

/// <summary>A picture that is seen where the mask around it has no shape.</summary>
public class CutoutMaskUI : Image
{
    protected override void OnEnable()
    {
        base.OnEnable();
        GetInParents<Mask>(includeInactive: true).Live()?.IsInverted = true;
    }
}
