/*
 * Shows the season's token on a bubble and plays its collecting animation once the bubble has
 * popped. Enabling takes the sprite from the valid theme and disabling empties the views, so the
 * picture is looked up anew each time the object comes on. Build makes the plain template, with
 * one sprite view and the two animation states.
 */
namespace ZelqPlatform.VantrelRush.Template;

/// <summary>A token of the rush on a bubble.</summary>
public class SeasonalCollectIcon : Component
{
    static readonly int GetState = Animator.Hash("get");

    [Bound(Optional = true)] internal Image? targetImage;
    [Bound(Optional = true)] internal SpriteView[] targetSpriteRenderers = [];
    [Bound(Optional = true)] internal Animator? anim;

    protected override void OnEnable()
    {
        // Without anything to draw on, the object switches itself off; without a valid theme it
        // stays on but empty.
        if (targetImage == null && targetSpriteRenderers.Length == 0)
            gameObject.SetActive(false);
        else if (SeasonalRushThemeHandler.ValidTheme is { } theme)
            SetSprite(SpriteCacheWrapper.Get(theme.seasonIcon).Data);
    }

    /// <summary>
    /// A token that is off keeps no hold on a picture of the season's atlas.
    /// </summary>
    protected override void OnDisable() => Show(null);

    public ZelqResult SetSprite(Sprite? sprite)
    {
        if (DebugWrapper.CheckAssert(sprite is not null, static () => "SeasonalCollect Icon is null"))
        {
            gameObject.SetActive(false);
            return ZelqResult.Failure;
        }
        Show(sprite);
        // Follows Show because the native size comes from the new sprite.
        targetImage.Live()?.SetNativeSize();
        return ZelqResult.Success;
    }

    /// <summary>Its bubble has popped: the token stays behind, swells and fades.</summary>
    public ZelqResult GetAnimation()
    {
        if (PuzzleCtrl.Instance.Live()?.EffectContainer.Live() is not { } effects)
            return ZelqResult.Success;
        // Moved out of the bubble before playing, so that the token doesn't vanish along with it.
        transform.SetParent(effects);
        anim.Live()?.Play(GetState);
        return ZelqResult.Success;
    }

    void Show(Sprite? sprite)
    {
        targetImage.Live()?.Sprite = sprite;
        foreach (var view in targetSpriteRenderers)
            view.Sprite = sprite;
    }

    [Template("SeasonIcon")]
    static GameObject Build()
    {
        const float size = .74f;
        var icon = new GameObject("SeasonIcon").Add<SeasonalCollectIcon>();
        var token = new GameObject("Token", icon.transform).Add<SpriteView>();
        token.transform.LocalPosition = new(0, 0, -.02f);
        icon.targetSpriteRenderers = [token];
        // The clips find their part by the name "Token", which must match the child above. In
        // "get" the scale grows from .74 to 1.258 over .3 seconds, while the alpha holds until .12
        // and then falls to 0.
        icon.anim = icon.Add<Animator>()
            .State("idle", new Clip(.1f).Part("Token").Scale((0, size)).Alpha((0, 1)))
            .State("get", new Clip(.3f)
                .Part("Token").Scale((0, size), (.3f, size * 1.7f, Ease.OutCubic)).Alpha((0, 1), (.12f, 1), (.3f, 0)));
        return icon.gameObject;
    }
}
