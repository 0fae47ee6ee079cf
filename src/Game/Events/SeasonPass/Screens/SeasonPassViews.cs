/*
 * Gives the season pass screens their common look and builds small pieces for their rows and
 * popups. The static class holds the default look and the themed scene names, and Theme hands both
 * to the components that pick a sprite or font. Its other helpers add decoration below a given
 * parent, where Fill has to span the parent before an anchor narrows it to a half. The tier disc
 * is built first and then switched by Setup, while the lock bar is driven through its horizontal
 * scale by two tasks that callers can await.
 */
namespace Orbolo;

/// <summary>What the screens of the pass share.</summary>
static class SeasonPassLook
{
    public const string Key = "icon_key_premiumpass_l", LockedSound = "sfx/00.common/common_locked";

    /// <summary>
    /// The suffix f makes this a float division, about .196; with two integers it would come out as
    /// zero.
    /// </summary>
    public const float CurtainAlpha = 50 / 255f;

    /// <summary>Pictures of what the premium track brings, the best first.</summary>
    public static readonly string[]
        BestPrizes = ["icon_coin000_l", "icon_lightning_l", "obj_rewardbox_purple_s", "icon_rainbow_l", "icon_bomb_l"],
        MorePrizes = ["icon_beam_l", "icon_tripleswap_l", "icon_magicbomb_l", "icon_waterballoon_l", "icon_key_premiumpass_l"];

    /// <summary>
    /// Its Scene is also the plain sprite name that Theme passes on, beside the themed names below.
    /// </summary>
    public static readonly EventLook Look = new(
        SeasonPassManager.DefaultPassName, KeyColour.Grape, "pass_scene", "pass_key", HasWordmark: true);

    /// <summary>
    /// Lookups are case-sensitive, since the dictionary uses the default comparer. It is written
    /// with indexers, so a key entered twice keeps the later sprite without an error.
    /// </summary>
    public static readonly Dictionary<string, string> Scenes = new()
    {
        ["Valentine"] = "pass_scene_valentine", ["SaintPatrick"] = "pass_scene_patrick", ["Spring"] = "pass_scene_spring",
        ["Easter"] = "pass_scene_easter", ["Western"] = "pass_scene_western", ["Summer"] = "pass_scene_summer",
        ["Independenceday"] = "pass_scene_fireworks", ["Music"] = "pass_scene_music", ["Arcade"] = "pass_scene_arcade",
        ["Starlight"] = "pass_scene_starlight", ["Football"] = "pass_scene_football", ["Halloween"] = "pass_scene_halloween",
        ["Halloween2026_1"] = "pass_scene_spiders", ["Halloween2026_2"] = "pass_scene_sweets", ["ThanksGiving"] = "pass_scene_harvest",
        ["Thanksgiving2026_1"] = "pass_scene_orchard", ["Thanksgiving2026_2"] = "pass_scene_chestnuts",
        ["Christmas"] = "pass_scene_christmas", ["NewYear"] = "pass_scene_newyear",
    };

    /// <summary>Lets a scene and its title follow the season's theme.</summary>
    public static void Theme(Image scene, Label? title, bool isOfSeasonBefore = false)
    {
        scene.With<SeasonPassSpriteChanger>(changer =>
            (changer.spriteNameNormal, changer.themedSpriteNames, changer.setPrevSeason) = (Look.Scene, Scenes, isOfSeasonBefore));
        // A missing title is skipped, and then only the scene follows the theme.
        title.Live()?.With<SeasonTitleFontChanger>(changer =>
            (changer.source, changer.thickTargets) = (SeasonTitleFontChanger.ColorSource.SeasonPass, [title!]));
    }

    public static void ShowOwnName(this Label label) => RtlTextHelper.SetText(label, ProfileManager.Instance.GetOrCreateName());

    /// <summary>Over what isn't reached yet.</summary>
    public static Image Curtain(Component row) =>
        row.Rect("Curtain").Fill().Add<Image>().Tinted(Pal.LagoonDark with { A = CurtainAlpha }).Untouchable();

    /// <summary>
    /// Returns the image so that it can stand within a chain. Decoration that lies over a button
    /// needs it, or it would catch the touch in the button's place.
    /// </summary>
    public static Image Untouchable(this Image image)
    {
        image.IsRaycastTarget = false;
        return image;
    }

    /// <summary>The blue half of a row and the purple one, however wide the row is.</summary>
    public static void Tracks(Component row, Tint free, Tint premium)
    {
        // Fill stretches over the whole row first, then moving one anchor to .5 leaves the left
        // half. Anchors are shares of the parent, so both halves follow a change of width.
        row.Rect("Free track").Fill().Add<Image>().Tinted(free).Untouchable().Rect.AnchorMax = new(.5f, 1);
        row.Rect("Premium track").Fill().Add<Image>().Tinted(premium).Untouchable().Rect.AnchorMin = new(.5f, 0);
    }

    /// <summary>Pale rings over both halves, as on everything that is made of clay.</summary>
    public static void TrackRings(Component tracks)
    {
        // The left half gets rings of 55% opacity and the right one only 9%. Rings returns the
        // rect so that each fill can be cut to its half.
        Rings(.55f).AnchorMax = new(.5f, 1);
        Rings(.09f).AnchorMin = new(.5f, 0);

        RectTransform Rings(float strength)
        {
            var rings = tracks.Picture("pass_rings").Fill().Tinted(Pal.White with { A = strength });
            // Tiled repeats the ring picture instead of stretching it over the half.
            rings.Mode = ImageMode.Tiled;
            return rings.Rect;
        }
    }

    /// <summary>A purple slab on which golden cells hold what the premium track brings.</summary>
    public static RectTransform PremiumPrizes(Component parent, float width, string[][] rows)
    {
        const float cell = 92, gap = 10, head = 48, foot = 16;
        // Each row takes a cell and a gap, less the one gap after the last row. Two rows give 48 +
        // 2 * 102 - 10 + 16 = 258.
        var height = head + rows.Length * (cell + gap) - gap + foot;
        var slab = parent.Rect("Prizes", width, height).Add<RoundBox>().Tinted(KeyColour.Grape.Base);
        slab.FootColor = Tint.Lerp(KeyColour.Grape.Base, KeyColour.Grape.Line, .45f);
        slab.FrameWidth = 4;
        slab.FrameColor = KeyColour.Honey.Base;
        slab.Words("Premium rewards", 28, KeyColour.Grape, width - 40).FromTop(0, head / 2 + 2);
        for (var row = 0; row < rows.Length; row++)
        {
            for (var i = 0; i < rows[row].Length; i++)
            {
                // Centres a row of any length: five prizes sit at -204 to 204, four at -153 to
                // 153. The 2f keeps the half step that even counts need. Downwards, the centres of
                // two rows lie at 94 and 196.
                var place = slab.Rect("Prize", cell, cell)
                    .FromTop((i - (rows[row].Length - 1) / 2f) * (cell + gap), head + row * (cell + gap) + cell / 2);
                place.Box("card_premium", cell, cell).Untouchable();
                place.Icon(rows[row][i], cell * .72f).At(0, 2);
                // The value grows by .04 with each column and row, from .15 at the top left to .35
                // for the last of two rows of five, so cells on a diagonal share it.
                place.PopsIn(.15f + (row + i) * .04f);
            }
        }
        slab.Twinkles(width - 60, height - 60, 2);
        return slab.Rect;
    }

    /// <summary>Shows the frame that this season's pass brings.</summary>
    public static void ShowSeasonFrame(this ProfileCard card)
    {
        var frame = ProfileManager.GetFrameTypeBySeasonTableName(SeasonPassManager.Instance.UserData.tableName);
        // When the season's table name yields the DEFAULT frame, gold is shown in its place.
        card.SetData(ProfileCard.Nothing, (int)(frame == ProfileManager.FrameType.DEFAULT ? ProfileManager.FrameType.GOLD : frame));
    }

    /// <summary>A reward that was granted rises from a place and fades.</summary>
    public static void Float(RewardInfo reward, Component from)
    {
        var cell = from.RewardCell().At(0, 38).Scaled(1.1f);
        cell.DrawNewReward(reward);
        // The cell is made for this one flight and has to be destroyed at its end, or each granted
        // reward would leave a faded cell behind.
        cell.transform.DoFloatAndFadeOut().OnComplete(() => EngineObject.Destroy(cell.gameObject));
    }

    [Template("SeasonPassTitle")]
    static GameObject BuildTitle()
    {
        var root = GameObject.Rect("SeasonPassTitle").rect.Sized(600, 160);
        root.Icon(Look.Hero, 130).At(0, 84);
        root.Wordmark(Look.Title, Look.Key).At(0, -10);
        return root.gameObject;
    }
}

/// <summary>The number of a tier, on a disc that tells whether it is reached.</summary>
public class SeasonPassTierHolder : Component
{
    [Bound] internal Image bg = null!;
    [Bound] internal Label levelText = null!;
    [Bound] internal Sprite lockedSprite = null!, openedSprite = null!;

    /// <summary>
    /// Can be called again whenever the tier or its state changes, as it only overwrites text and
    /// sprite. The fields must be bound or filled by Build before.
    /// </summary>
    public ZelqResult Setup(int tier, bool isOpened)
    {
        levelText.Text = tier.ToString();
        bg.Sprite = isOpened ? openedSprite : lockedSprite;
        return ZelqResult.Success;
    }

    public static SeasonPassTierHolder Build(Component parent)
    {
        var holder = parent.Rect("Tier", 76, 76).Add<SeasonPassTierHolder>();
        // The white disc is 80 wide and the coloured one 68, which leaves a white rim of 6 all
        // round.
        holder.Icon("disc", 80).Tinted(Pal.White);
        holder.bg = holder.Icon("round_honey", 68);
        holder.levelText = holder.Label("", new(32, Pal.White), 56).InkOutlined().At(0, 3);
        holder.lockedSprite = Sprites.Get("round_grape");
        holder.openedSprite = Sprites.Get("round_honey");
        return holder;
    }
}

/// <summary>The bar across the list, where the tiers begin that aren't reached.</summary>
public class SeasonPassPopupLevelLock : CustomUIBehaviour
{
    [Bound] internal Transform barTf = null!;

    /// <summary>
    /// Takes half of multiplier and grows from whatever width the bar has at that moment.
    /// </summary>
    public Task AnimateAppear(float multiplier) => Tween.ScaleX(barTf, 1, multiplier * .5f).Await(Alive);

    /// <summary>
    /// The shrinking takes half of multiplier, but the task ends after a quarter: with 1, the
    /// caller goes on after .25 s while the bar shrinks until .5 s.
    /// </summary>
    public Task AnimateDisappear(float multiplier)
    {
        Tween.ScaleX(barTf, 0, multiplier * .5f);
        return Tween.Sequence().LinkTo(this).Wait(multiplier * .25f).Await(Alive);
    }

    internal static SeasonPassPopupLevelLock Build(Component content)
    {
        var bar = content.Rect("Level bar", ScreenContentArea.MaximumWidth, 12).FromTop(0, 0).Add<SeasonPassPopupLevelLock>();
        var line = bar.Rect("bar").Fill().Add<Image>().Tinted(KeyColour.Honey.Light).Untouchable();
        // The lock hangs on the line, so it is squeezed along with it when barTf is scaled.
        line.Icon("icon_lock_l", 62);
        bar.barTf = line.transform;
        return bar;
    }
}
