namespace Orbolo;

/// <summary>The parts of screens that show rewards.</summary>
public static class RewardKit
{
    /// <summary>A cell is this wide and high; its picture fills about four fifths of it.</summary>
    public const float CellSize = 100;

    /// <summary>The large pictures of items are 128 high.</summary>
    const float IconScale = .62f;

    /// <summary>One reward. Draw it with <see cref="RewardDrawer.DrawNewReward"/>, and scale it as a whole.</summary>
    public static RewardDrawer RewardCell(this Component parent) => FillCell(parent.Rect("Reward", CellSize, CellSize));

    /// <summary>Rewards side by side, as many as are drawn into it.</summary>
    public static RewardDrawerHolder RewardRow(this Component parent, float scale = 1, float spacing = 4)
    {
        var row = parent.Row(spacing, CellSize, CellSize).Named("Rewards").Scaled(scale);
        row.Add<SizeFitter>().Width = Fit.Preferred;
        row.RewardCell();
        return row.With<RewardDrawerHolder>(holder => holder.drawerRoot = row.transform);
    }

    /// <summary>What flies rewards. It comes last on its popup, so that they pass over everything.</summary>
    public static RewardAnimator RewardFlight(this Component parent)
    {
        var animator = parent.Rect("Flight", 0, 0).Add<RewardAnimator>();
        animator.rewardObjRoot = animator.Rect("Rewards", 0, 0);
        animator.coinText = animator.Label("", new(64, Pal.White, Outline: Tone.Yellow), 400).Off();
        return animator;
    }

    /// <summary>"Congratulations!" on a honey ribbon, with a line below it.</summary>
    public static RewardTitle RewardTitle(this Component parent)
    {
        var title = parent.Rect("Reward title", 640, 200).Add<RewardTitle>();
        var ribbon = title.Ribbon("", Tone.Yellow, 500).At(0, 40);
        title.ribbons = [ribbon.Get<Image>()!];
        title.titleText = ribbon.titleText;
        title.titleArch = ribbon.titleText.Get<ArchText>();
        title.descText = title.Label("", new(32, Pal.Cream), 620).At(0, -50);
        return title;
    }

    /// <summary>The player's coins on a popup that only counts them: a click leads nowhere.</summary>
    public static CoinStatusBarHandler CoinCounter(this Component parent)
    {
        var bar = parent.CoinBar();
        bar.refreshOnEnable = false;
        bar.plusIcon!.SetActive(false);
        bar.plusIcon = null;
        bar.Get<Image>()!.IsRaycastTarget = false;
        return bar;
    }

    /// <summary>Puts the coins of a popup over those of the page below it, or of the store, which covers the page.</summary>
    public static CoinStatusBarHandler OverPageCoins(this CoinStatusBarHandler bar)
    {
        if (PopupUtility.GetPopupStack().OfType<StorePopupHandler>().Any())
            return StorePopupHandler.PlaceCoins(bar);
        if (bar.plusIcon == null)
            bar.CoverPlus();
        if (Scene.CurrentScene() is not PlaySceneHandler page)
            return bar.At(-296, -48, ChildAlign.UpperRight);
        bar.isOverGoal = true;
        return page.overlayHandler.PlaceOverGoal(bar);
    }

    /// <summary>Lengthens a counter to the right, so that it hides the plus sign of the bar on which it lies.</summary>
    public static void CoverPlus(this CoinStatusBarHandler counter)
    {
        const float room = 24;
        var width = counter.RectTf.SizeDelta.X;
        var height = counter.RectTf.SizeDelta.Y;
        counter.Sized(width + room, height).Pivot(width / 2 / (width + room), .5f);
        counter.countText.Rect.AnchoredPosition -= new Vector2(room / 2, 0);
    }

    /// <summary>White letters with a dark outline, which can be read on any picture.</summary>
    public static Label InkOutlined(this Label label)
    {
        label.Material = Assets.Load<Material>("MikadoBold_Normal_Ink_Outline_Shadow_Thick");
        return label;
    }

    [Template(RewardDrawer.PoolName)]
    static GameObject PooledCell() => FillCell(GameObject.Rect(RewardDrawer.PoolName).rect.Sized(CellSize, CellSize)).gameObject;

    static RewardDrawer FillCell(RectTransform root)
    {
        var cell = root.Add<RewardDrawer>();
        var glow = root.Rect("Glow").Off();
        glow.Icon("reward_halo", 150).Named("glow");
        glow.Icon("reward_rays", 170).Named("pivot").Add<ShineRotate>().zSpeed = -18;
        glow.Rect("flare").Add<Particles>()
            .Stream(2.5f).From(Emitter.Rim(46)).Life(.7f, 1).Speed(0, 4).Size(12, 20).Local()
            .SizeBy((0, 0), (.4f, 1), (1, 0)).Colors(Pal.Cream).Look(EffectPictures.Spark);
        cell.glowSprite = glow.gameObject;

        cell.centerTr = root.Rect("Centre");
        cell.itemImage = root.Icon("icon_coin00_l", 128).Pivot(.5f, .5f).Scaled(IconScale).Named("Icon");
        cell.countText = root.Label("", new(27, Pal.White), 110).InkOutlined().At(0, -36).Named("Count");

        var ribbon = root.Picture("reward_ribbon").At(0, -35).Named("Ribbon").Off();
        var line = ribbon.Row(2);
        line.SetsWidths = true;
        var sign = line.Icon("reward_endless", 22);
        sign.Add<LayoutElement>().PreferredWidth = 22;
        cell.infCount = line.Label("", new(19, Pal.White, Outline: Tone.Red), 44);
        cell.infCount.AutoSizes = false;
        cell.infRoot = ribbon.gameObject;
        cell.infIconRoot = sign.gameObject;

        cell.gainParticle = root.Rect("Gain").Off().gameObject;
        cell.gainParticle.Add<Particles>().Sparks(70, 10);
        return cell;
    }
}
