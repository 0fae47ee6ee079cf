namespace Orbolo;

/// <summary>What the screens of the pass share.</summary>
static class SeasonPassLook
{
    public const string Key = "icon_key_premiumpass_l", LockedSound = "sfx/00.common/common_locked";

    public static readonly EventLook Look = new(SeasonPassManager.DefaultPassName, KeyColour.Grape, "pass_scene", "pass_key", HasWordmark: true);

    /// <summary>Over what isn't reached yet.</summary>
    public static Image Curtain(Component row) => row.Rect("Curtain").Fill().Add<Image>().Tinted(Pal.LagoonDark with { A = 50 / 255f }).Untouchable();

    public static Image Untouchable(this Image image)
    {
        image.IsRaycastTarget = false;
        return image;
    }

    /// <summary>The blue half of a row and the purple one, however wide the row is.</summary>
    public static void Tracks(Component row, Tint free, Tint premium)
    {
        row.Rect("Free track").Fill().Add<Image>().Tinted(free).Untouchable().Rect.AnchorMax = new(.5f, 1);
        row.Rect("Premium track").Fill().Add<Image>().Tinted(premium).Untouchable().Rect.AnchorMin = new(.5f, 0);
    }

    /// <summary>Shows the frame that this season's pass brings.</summary>
    public static void ShowSeasonFrame(this ProfileCard card)
    {
        var frame = ProfileManager.GetFrameTypeBySeasonTableName(SeasonPassManager.Instance.UserData.tableName);
        card.SetData(ProfileCard.Nothing, (int)(frame == ProfileManager.FrameType.DEFAULT ? ProfileManager.FrameType.GOLD : frame));
    }

    /// <summary>A reward that was granted rises from a place and fades.</summary>
    public static void Float(RewardInfo reward, Component from, float offset = 0)
    {
        var cell = from.RewardCell().At(0, 20).Scaled(1.15f);
        cell.DrawNewReward(reward);
        cell.transform.DoFloatAndFadeOut(popOffset: new(offset, 0, 0));
        Tween.Sequence().LinkTo(cell).Wait(3).Call(() => EngineObject.Destroy(cell.gameObject));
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

    public ZelqResult Setup(int tier, bool isOpened)
    {
        levelText.Text = $"{tier}";
        bg.Sprite = isOpened ? openedSprite : lockedSprite;
        return ZelqResult.Success;
    }

    public static SeasonPassTierHolder Build(Component parent)
    {
        var holder = parent.Rect("Tier", 76, 76).Add<SeasonPassTierHolder>();
        holder.Icon("disc", 80).Tinted(Pal.White);
        holder.bg = holder.Icon("round_honey", 68);
        holder.levelText = holder.Label("", new(32, Pal.White), 56).InkOutlined().At(0, 3);
        (holder.lockedSprite, holder.openedSprite) = (Sprites.Get("round_grape")!, Sprites.Get("round_honey")!);
        return holder;
    }
}

/// <summary>The head of the pass: the season, and the keys towards the next tier.</summary>
public class SeasonPassInfoHolder : Component
{
    [Bound] internal Label seasonNumberText = null!, seasonNameText = null!, endlessBonusKeyCountText = null!;
    [Bound] internal SeasonPassTierHolder tierHolder = null!;
    [Bound] internal MaxAnchorGauge intGauge = null!;

    static SeasonPassManager Manager => SeasonPassManager.Instance;

    protected override void OnEnable() => Manager.OnSeasonPassStateChanged += OnStateChanged;
    protected override void OnDisable() => Manager.OnSeasonPassStateChanged -= OnStateChanged;

    public ZelqResult Refresh()
    {
        var data = Manager.UserData;
        var (progress, goal) = Manager.GetDisplay(data.progress);
        seasonNameText.Write(Manager.Table!.seasonDisplayName);
        seasonNumberText.Write("Season {0}", SeasonPassManager.GetCurrentSeasonNumber());
        endlessBonusKeyCountText.Text = $"{data.endlessBonusKeys}";
        intGauge.UpdateGaugeImmediate(progress, goal);
        return tierHolder.Setup(Manager.GetTier(data.progress), Manager.IsClearAllTier);
    }

    void OnStateChanged() => Refresh();
}

/// <summary>The bar across the list, where the tiers begin that aren't reached.</summary>
public class SeasonPassPopupLevelLock : CustomUIBehaviour
{
    [Bound] internal Transform barTf = null!;

    public Task AnimateAppear(float multiplier) => Tween.ScaleX(barTf, 1, multiplier * .5f).Await(Alive);

    public Task AnimateDisappear(float multiplier)
    {
        Tween.ScaleX(barTf, 0, multiplier * .5f);
        return Tween.Sequence().LinkTo(this).Wait(multiplier * .25f).Await(Alive);
    }

    internal static SeasonPassPopupLevelLock Build(Component content)
    {
        var bar = content.Rect("Level bar", ScreenContentArea.MaximumWidth, 12).FromTop(0, 0).Add<SeasonPassPopupLevelLock>();
        var line = bar.Rect("bar").Fill().Add<Image>().Tinted(KeyColour.Honey.Light).Untouchable();
        line.Icon("icon_lock_l", 62);
        bar.barTf = line.transform;
        return bar;
    }
}
