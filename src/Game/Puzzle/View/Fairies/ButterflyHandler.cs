/*
 * Picks the pictures of a butterfly by its colour and puts them on wings, body and symbol.
 * SetSprite does so for board sprites and SetImage for panel images, both by the same name lookup.
 * The name arrays follow the order of BubbleHandler.colorNames and are indexed by the number of
 * the BubbleColor, so the two orders have to agree. The player's colour-blind option is read at
 * the moment of the call, so a later change shows only after another call.
 */
namespace Orbolo;

/// <summary>A butterfly, as sprites on the board or as images on the goal's panel.</summary>
public class ButterflyHandler : Component
{
    const string wingSpriteName = "bb_butterfly_";
    const string bodySpriteName = "bb_butterfly_body_";

    static readonly string[] wingNames = Array.ConvertAll(BubbleHandler.colorNames, static color => wingSpriteName + color);
    static readonly string[] bodyNames = Array.ConvertAll(BubbleHandler.colorNames, static color => bodySpriteName + color);
    static readonly string[] symbolNames = Array.ConvertAll(BubbleHandler.colorNames, static color => $"bbl_symbol_{color}_blind");

    /// <summary>Two colours look too much like others.</summary>
    static readonly Dictionary<BubbleColor, string> wingBlindSpriteName = new()
    {
        [BubbleColor.Green] = "bb_butterfly_green_blind",
        [BubbleColor.Purple] = "bb_butterfly_purple_blind",
    };
    /// <summary>
    /// Has to hold the same colours as the wing table, or a butterfly would mix a blind body with
    /// ordinary wings.
    /// </summary>
    static readonly Dictionary<BubbleColor, string> bodyBlindSpriteName = new()
    {
        [BubbleColor.Green] = "bb_butterfly_body_green_blind",
        [BubbleColor.Purple] = "bb_butterfly_body_purple_blind",
    };

    [Bound(Optional = true)] internal Animator? anim;
    /// <summary>
    /// The wing arrays start empty, so a kind of part that isn't bound is passed over by the loops.
    /// The body and the symbol have no such way out: SetSprite needs both sprites bound, SetImage
    /// both images.
    /// </summary>
    [Bound(Optional = true)] internal SpriteView[] wingSprite = [];
    [Bound(Optional = true)] internal SpriteView? bodySprite;
    [Bound(Optional = true)] internal SpriteView? blindSprite;
    [Bound(Optional = true)] internal Image[] wingImg = [];
    [Bound(Optional = true)] internal Image? bodyImg;
    [Bound(Optional = true)] internal Image? blindImg;

    public Animator? GetAnimator => anim;

    /// <summary>
    /// With the option on, Green gives "bb_butterfly_green_blind", while a colour missing from the
    /// table falls back to its ordinary name, as all do with the option off.
    /// </summary>
    [NonTryCatchable]
    internal static string ResolveWingName(BubbleColor color) =>
        PlayerInfo.EnableColorBlind && wingBlindSpriteName.TryGetValue(color, out var name) ? name : wingNames[(int)color];

    [NonTryCatchable]
    internal static string ResolveBodyName(BubbleColor color) =>
        PlayerInfo.EnableColorBlind && bodyBlindSpriteName.TryGetValue(color, out var name) ? name : bodyNames[(int)color];

    static Sprite? GetBlindSymbolSprite(BubbleColor color) => SpriteCacheWrapper.Get(symbolNames[(int)color]).Data;

    public ZelqResult SetSprite(BubbleColor color)
    {
        var wing = SpriteCacheWrapper.Get(ResolveWingName(color)).Data;
        foreach (var part in wingSprite)
            part.Sprite = wing;
        bodySprite!.Sprite = SpriteCacheWrapper.Get(ResolveBodyName(color)).Data;
        // Set in both cases, so a butterfly that showed a symbol earlier loses it when it is set
        // again with the option off.
        blindSprite!.gameObject.SetActive(PlayerInfo.EnableColorBlind);
        if (PlayerInfo.EnableColorBlind)
            blindSprite.Sprite = GetBlindSymbolSprite(color);
        return ZelqResult.Success;
    }

    public ZelqResult SetImage(BubbleColor color)
    {
        var wing = SpriteCacheWrapper.Get(ResolveWingName(color)).Data;
        foreach (var part in wingImg)
            part.Sprite = wing;
        bodyImg!.Sprite = SpriteCacheWrapper.Get(ResolveBodyName(color)).Data;
        blindImg!.gameObject.SetActive(PlayerInfo.EnableColorBlind);
        if (PlayerInfo.EnableColorBlind)
            blindImg.Sprite = GetBlindSymbolSprite(color);
        return ZelqResult.Success;
    }

    /// <summary>Its head points there.</summary>
    [NonTryCatchable]
    public void FaceDirection(Vector3 direction)
    {
        // The limit is the square of 0.01: a direction shorter than that on the board's plane has
        // no clear angle, so the butterfly keeps the one it has. Z doesn't count.
        if (direction.X * direction.X + direction.Y * direction.Y >= 0.0001f)
            transform.Angle = Angles.FromUp(direction);
    }

    [NonTryCatchable]
    public void ResetFacing() => transform.Angle = 0;
}
