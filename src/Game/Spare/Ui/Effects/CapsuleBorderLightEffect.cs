/*
 * Carries a set of lights around the outline of _targetRect, each frame a little farther.
 * RefreshGlows builds the list of lights from the templates and their copies, and OnUpdate turns
 * one shared progress, a part of a lap from 0 to 1, into a place for each light. The order in the
 * list decides how far ahead a light runs and how bright it is. Copies belong to this component
 * and are destroyed with it or at the next refresh.
 */
namespace Orbolo;

/// <summary>Lights that run around the edge of a pill, evenly spread or as a train with a fading tail.</summary>
public class CapsuleBorderLightEffect : Component
{
    [Bound(Optional = true)] internal RectTransform? _targetRect;
    [Bound] internal CanvasGraphic[] _glowTransforms = [];

    /// <summary>Laps a second.</summary>
    [Bound] internal float _speed = .5f;

    [Bound] internal bool _useUnscaledTime = true, _playOnEnable = true;

    /// <summary>Lights for each one of the template, itself included.</summary>
    [Bound] internal int _cloneCount = 1;

    [Bound] internal bool _useTrainMode, _useTrainFade = true;
    [Bound] internal float _trainSpacing = .05f, _glowSizeScale = 1, _trainFadeTailAlpha = .1f;

    [NotCopied] float _progress;
    [NotCopied] bool _isPlaying;
    [NotCopied] readonly List<CanvasGraphic> _activeGlows = [];
    [NotCopied] readonly List<GameObject> _clonedObjects = [];
    /// <summary>
    /// Sizes as first seen, before scaling. Without them each refresh would multiply the already
    /// scaled size again.
    /// </summary>
    [NotCopied] readonly Dictionary<CanvasGraphic, Vector2> _originalSizes = [];

    public void Play() => _isPlaying = true;

    public void Stop() => _isPlaying = false;

    public void ResetProgress() => _progress = 0;

    protected override void OnCreate() => RefreshGlows();

    protected override void OnEnable() => _isPlaying |= _playOnEnable;

    protected override void OnDisable() => Stop();

    protected override void OnDestroy() => DestroyClones();

    void DestroyClones()
    {
        foreach (var clone in _clonedObjects)
            EngineObject.Destroy(clone);
        _clonedObjects.Clear();
    }

    public void RefreshGlows()
    {
        DestroyClones();
        _activeGlows.Clear();
        foreach (var glow in _glowTransforms)
        {
            if (glow == null)
                continue;
            _originalSizes.TryAdd(glow, glow.Rect.SizeDelta);
            glow.Rect.SizeDelta = _originalSizes[glow] * _glowSizeScale;
            _activeGlows.Add(glow);
            // Starts at 1 because the template is the first light: a _cloneCount of 3 makes two
            // copies. They are copied after the resize and so have the scaled size already.
            for (var i = 1; i < _cloneCount; i++)
            {
                var clone = glow.gameObject.Copy(glow.transform.Parent);
                clone.Name = $"{glow.Name}_clone_{i}";
                _clonedObjects.Add(clone);
                _activeGlows.Add(clone.Get<CanvasGraphic>()!);
            }
        }
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (!_isPlaying || _targetRect == null)
            return;
        _progress = Wrapped(_progress + _speed * (_useUnscaledTime ? Time.UnscaledDelta : Time.Delta));
        var count = _activeGlows.Count;
        for (var i = 0; i < count; i++)
        {
            // Evenly spread, four lights stand 0, .25, .5 and .75 of a lap ahead. In a train the
            // gap is _trainSpacing, however many there are.
            var place = GetPositionOnPerimeter(
                Wrapped(_progress + (_useTrainMode ? _trainSpacing * i : i / (float)count)), _targetRect.Rect);
            _activeGlows[i].transform.Position = _targetRect.ToWorld(new(place, 0));
            // The last light is the farthest ahead and fully opaque, the first is the tail. Three
            // lights with a tail of .1 get .1, .55 and 1. A single light is left out, as count - 1
            // would be zero.
            _activeGlows[i].Alpha = _useTrainMode && _useTrainFade && count > 1 ? float.Lerp(_trainFadeTailAlpha, 1, i / (count - 1f)) : 1;
        }
    }

    /// <summary>
    /// Floor also brings negative laps into range: -.25 becomes .75, so a negative speed works.
    /// </summary>
    static float Wrapped(float lap) => lap - MathF.Floor(lap);

    /// <summary>Clockwise from the left end of the upper edge.</summary>
    public static Vector2 GetPositionOnPerimeter(float t, Box rect)
    {
        // A box of 300 by 100 has straights of 200 and half circles of radius 50, each about 157
        // long, so a lap is about 714. A t of .5 then lies at the right end of the lower edge. A
        // box taller than wide has no straights and gives a circle.
        var straight = Math.Max(0, rect.Width - rect.Height);
        var radius = rect.Height / 2;
        var arc = MathF.PI * radius;
        var way = t * 2 * (arc + straight);
        var half = new Vector2(straight / 2, 0);
        if (way < straight)
            return rect.Centre - half + new Vector2(way, radius);
        // Each test takes the finished section off way, so way counts from the start of the
        // section being tested. The order of the tests matters.
        if ((way -= straight) < arc)
            return rect.Centre + half + OnCircle(90, way / arc);
        if ((way -= arc) < straight)
            return rect.Centre + half - new Vector2(way, radius);
        return rect.Centre - half + OnCircle(270, (way - straight) / arc);

        Vector2 OnCircle(float from, float part)
        {
            // Goes half a turn clockwise, from 90 down to -90 degrees on the right side and from
            // 270 down to 90 on the left.
            var (sin, cos) = MathF.SinCos((from - 180 * Math.Clamp(part, 0, 1)) * (MathF.PI / 180));
            return new Vector2(cos, sin) * radius;
        }
    }
}
