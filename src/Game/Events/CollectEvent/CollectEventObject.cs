/*
 * Shows a collected token as a picture with "+count" that pops up, rises and fades. Build makes
 * the object with one moving part that holds both picture and label, so a single tween carries
 * them together. A caller picks the picture with SpriteChange or SpriteChangeWithSeason before
 * Play, because Play resets size, place, colour and text but not the picture. When its sequence
 * completes, Play hands the object to PoolWrapper.
 */
namespace Orbolo.CollectEvent;

/// <summary>A collected token that rises over the board with its number, and then goes back to its pool.</summary>
public class CollectEventObject : Component
{
    public const int SparkCode = 41;

    /// <summary>
    /// Times are seconds from the start of Play. The fade runs from .5 to 1, while the rise lasts 2
    /// and starts slowly: at 1 s it has covered a quarter of its way, .5 of 2, so the rest passes
    /// unseen.
    /// </summary>
    const float targetScale = 1, scaleDuration = .35f, moveDistance = 2, moveDuration = 2, fadeDuration = .5f, FadeStart = .5f;

    /// <summary>
    /// The index is the colour passed to SpriteChange, so the order matters: 2 gives "bbl_blue". An
    /// index outside the list gives null, which clears the picture.
    /// </summary>
    static readonly string[] Pictures =
        [
            "bbl_red", "bbl_green", "bbl_blue", "bbl_orange", "bbl_pink", "bbl_sky", "bbl_yellow", "bbl_purple",
            "icon_bubblecount_L", "icon_bomb_ingame",
        ];

    [Bound] internal Transform tweenTf = null!;
    [Bound] internal SpriteView sprite = null!;
    [Bound] internal Label text = null!;

    /// <param name="color">-1 keeps the picture.</param>
    public ZelqResult SpriteChange(int color, int blockNumber = 0)
    {
        if (color != -1)
            sprite.Sprite = Find(color == SparkCode ? "icon_spark_l" : Pictures.ElementAtOrDefault(color));
        return ZelqResult.Success;
    }

    public ZelqResult SpriteChangeWithSeason()
    {
        sprite.Sprite = Find(SeasonalRushThemeHandler.ValidTheme?.seasonIcon) ?? Find("bbl_red");
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> Play(int count = 1, float spriteScale = 1.5f, Action? onDone = null)
    {
        if (Scene.IsInLevelScene || this == null)
            return ZelqResult.Success;
        // A reused token still has the height and the zero alpha of its last run, so all of it is
        // set back before the tweens start.
        tweenTf.LocalScale = tweenTf.LocalPosition = Vector3.Zero;
        sprite.transform.LocalScale = new(spriteScale);
        sprite.Color = text.Color = Tint.White;
        text.Text = $"+{count}";
        await Tween.Sequence().LinkTo(this, endsWhenOff: true)
            .Insert(0, Tween.Scale(tweenTf, targetScale, scaleDuration).Ease(Ease.OutQuad))
            .Insert(0, Tween.MoveLocalY(tweenTf, moveDistance, moveDuration).Ease(Ease.InQuad))
            .Insert(FadeStart, Tween.Alpha(sprite, 0, fadeDuration))
            .Insert(FadeStart, Tween.Alpha(text, 0, fadeDuration))
            .OnComplete(() => PoolWrapper.Abandon(gameObject));
        onDone?.Invoke();
        return ZelqResult.Success;
    }

    static Sprite? Find(string? name) => string.IsNullOrEmpty(name) ? null : SpriteCacheHelper.Get(name);

    [Template(nameof(CollectEventObject))]
    static GameObject Build()
    {
        const int order = 900;
        var token = new GameObject(nameof(CollectEventObject)).Add<CollectEventObject>();
        token.tweenTf = new GameObject("Rising", token.transform).transform;
        token.sprite = new GameObject("Token", token.tweenTf).Add<SpriteView>();
        token.sprite.Order = order;
        token.text = token.tweenTf.Text("Count", 30, Pal.Ink);
        token.text.Align = TextAlign.Centre;
        token.text.transform.LocalPosition = new(.55f, -.15f, 0);
        token.text.Order = order + 1;
        return token.gameObject;
    }
}
