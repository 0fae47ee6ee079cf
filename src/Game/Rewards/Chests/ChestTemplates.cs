/*
 * Builds the chest, gift box and chestless views together with the animator states that open them.
 * Begin makes the root, the idle state and the cells, then Chest, Box or NoChest adds pictures and
 * one triggered state for each number of rewards. A state's clip is a motion, such as ChestMotion,
 * to which WithCells adds the flight of the cells. Clips find their parts by name ("Chest", "Lid",
 * "Item01"), so a part renamed in the tree must be renamed in the clips too.
 */
namespace Orbolo;

/// <summary>
/// The chests and how they open. Those whose name ends in "_Common" are for the popup that has cells of its own.
/// The three pictures of a chest, and the two of a gift box, are drawn on sheets of one size, so that they stand on one spot.
/// </summary>
static class ChestTemplates
{
    /// <summary>A chest's body is this large when it has landed, and when it stands open.</summary>
    const float Landed = RewardChestNewPopup.ClipAppearBodyScale, Opened = RewardChestNewPopup.ClipOpenedBodyScale;

    /// <summary>When the lid goes, in seconds.</summary>
    const float ChestOpensAt = 1.25f, BoxOpensAt = 1;
    /// <summary>
    /// With five cells the last one starts .16 after the first and stands .46 after the lid went.
    /// </summary>
    const float PopSeconds = .3f, BetweenCells = .04f;
    const int MostInSmallChest = 5;

    [Template(nameof(TreasureChest))]
    static GameObject Chest() => Chest(hasCells: true);

    [Template(TreasureChest.FrontTemplateName)]
    static GameObject FrontChest() => Chest(hasCells: true);

    [Template(nameof(TreasureChest) + "_Common")]
    static GameObject CommonChest() => Chest(hasCells: false);

    [Template(RewardChestBase.RewardBoxTemplateName)]
    static GameObject Box() => Box(hasCells: true);

    [Template(RewardChestBase.RewardBoxTemplateName + "_Common")]
    static GameObject CommonBox() => Box(hasCells: false);

    [Template(nameof(RewardWithoutChest))]
    static GameObject NoChest()
    {
        var view = Begin<RewardWithoutChest>(hasCells: true);
        // Serves as both start and centre: with no chest to leave, the cells spread out from the
        // middle of their own rows, and at once, from second 0.
        var middle = new Vector2(0, 200);
        AddStates(view, count => WithCells(new Clip(), count, 0, middle, middle));
        // The same motions as the plain states "1" and "2", under further trigger names.
        view.animator
            .TriggerState("1_single", WithCells(new Clip(), 1, 0, middle, middle))
            .TriggerState("2_noChest", WithCells(new Clip(), 2, 0, middle, middle));
        return view.gameObject;
    }

    [Template(nameof(RewardChestHandler))]
    static GameObject SmallChest()
    {
        var chest = GameObject.Rect(nameof(RewardChestHandler)).Add<RewardChestHandler>();
        ChestParts(chest);
        // The cells are added after the chest's pictures, so they are drawn over them.
        AddCells(chest.Rect("Items", 0, 0), MostInSmallChest);
        var animator = chest.Add<Animator>().State("idle", Hiding(MostInSmallChest));
        for (var count = 1; count <= MostInSmallChest; count++)
        {
            var clip = WithCells(ChestMotion(), count, ChestOpensAt, Vector2.Zero, new(0, 430))
                .Call(.5f, nameof(RewardChestHandler.PlayOpenBoxSound));
            // Length is read once the cells are in the clip, so that the end is reported after the
            // whole clip. The triggers run from "1open" to "5open".
            animator.TriggerState($"{count}open", clip.Call(clip.Length, nameof(RewardChestHandler.OnCompleteAnim)));
        }
        return chest.gameObject;
    }

    static GameObject Chest(bool hasCells)
    {
        var chest = Begin<TreasureChest>(hasCells);
        (chest.capOpened, chest.body, chest.capClosed) = ChestParts(chest);
        // Begin made the cells' branch before the pictures existed; as the last sibling it is
        // drawn over them.
        chest.transform.FindChild("center")!.SetAsLastSibling();
        // Without cells every count still gets its state, all with the same motion, so the same
        // triggers work on both kinds of chest. The first sound falls on the hop at .5, the second
        // on the lid.
        AddStates(chest, count => WithCells(ChestMotion(), hasCells ? count : 0, ChestOpensAt, Vector2.Zero, new(0, 430))
            .Sound(.5f, "sfx_reward_chest_jump")
            .Sound(ChestOpensAt, "clear_gift"));
        if (hasCells)
            AddOpenOnlyStates(chest);
        return chest.gameObject;
    }

    static GameObject Box(bool hasCells)
    {
        var box = Begin<RewardChest>(hasCells);
        var whole = box.Rect("Box", 0, 0);
        box.body = whole.Picture("obj_rewardbox_bottom").Named("Body");
        box.cap = whole.Picture("obj_rewardbox_top").Named("Lid");
        Burst(box);
        box.transform.FindChild("center")!.SetAsLastSibling();
        AddStates(box, count => WithCells(BoxMotion(), hasCells ? count : 0, BoxOpensAt, Vector2.Zero, new(0, 200))
            .Sound(.4f, "sfx_reward_chest_jump")
            .Sound(BoxOpensAt, "clear_gift"));
        return box.gameObject;
    }

    static T Begin<T>(bool hasCells) where T : RewardChestBase, new()
    {
        var view = GameObject.Rect(typeof(T).Name).Add<T>();
        view.Add<AnimatorSound>();
        // Idle keeps the cells at scale 0, so that nothing shows before a trigger opens the chest.
        view.animator = view.Add<Animator>().State("idle", Hiding(hasCells ? RewardChestBase.MostRewards : 0));
        var items = view.Rect("center", 0, 0).Rect("Items", 0, 0);
        if (hasCells)
        {
            AddCells(items, RewardChestBase.MostRewards);
            // Set only where there are cells; a "_Common" view leaves drawerHolder as it was.
            view.drawerHolder = items.With<RewardDrawerHolder>(holder => holder.drawerRoot = items);
        }
        return view;
    }

    static void AddStates(RewardChestBase view, Func<int, Clip> opening)
    {
        // The trigger is the bare number, "3" for three rewards. WithCells writes into the clip it
        // is given, so opening must make a new one for each count.
        for (var count = 1; count <= RewardChestBase.MostRewards; count++)
            view.animator.TriggerState(count.ToString(), opening(count));
    }

    /// <summary>For a chest that stands on the screen already. Six rewards take the places of seven.</summary>
    static void AddOpenOnlyStates(TreasureChest chest)
    {
        const float opensAt = TreasureChest.OpenOnlyLidSeconds;
        // There is no state for 6, so a caller with six rewards has to ask for the state of 7.
        foreach (var count in (int[])[1, 2, 3, 4, 5, 7, 8, 9])
        {
            var state = TreasureChest.OpenOnlyState(count);
            var clip = WithCells(OpenOnlyMotion(), count, opensAt, Vector2.Zero, new(0, 430)).Sound(opensAt, "clear_gift");
            // The trigger is the state's name in lower case.
            chest.animator.State(state, clip).On(state.ToLowerInvariant(), state);
        }
    }

    /// <summary>The clips move "Chest"; the popup sizes "Pivot", which holds the pictures.</summary>
    static (Image Open, Image Body, Image Closed) ChestParts(Component root)
    {
        // Two levels keep the scales apart: a clip overwrites that of "Chest" on every run, while
        // one set on "Pivot" stays and multiplies with it.
        var pivot = root.Rect("Chest", 0, 0).Scaled(Landed).Rect("Pivot", 0, 0);
        // The order is the depth: the open lid lies behind the body, the closed one in front of
        // it.
        var open = pivot.Picture("chest_levelclear_open").Named("Open lid").Off();
        var body = pivot.Picture("chest_levelclear_bottom").Named("Body");
        var closed = pivot.Picture("chest_levelclear_close").Named("Closed lid");
        Burst(root);
        return (open, body, closed);
    }

    static void Burst(Component root)
    {
        // Stays off until a clip switches it on at the moment the lid goes.
        var burst = root.Rect("Burst", 0, 0).Off();
        burst.Rect("Flash").Add<Particles>().Flash(260);
        burst.Rect("Sparks").Add<Particles>().Sparks(170, 26);
    }

    static void AddCells(RectTransform items, int count)
    {
        // Numbers start at 1 and have two digits, "Item01", just as Hiding and WithCells write
        // them.
        for (var i = 1; i <= count; i++)
            items.RewardCell().Named($"Item{i:D2}");
    }

    static Clip Hiding(int cells)
    {
        var clip = new Clip();
        for (var i = 1; i <= cells; i++)
            clip.Part($"Item{i:D2}").Scale((0, 0));
        return clip;
    }

    /// <summary>It drops in from above the screen, squashes, shakes twice, and its lid springs open.</summary>
    static Clip ChestMotion() => new Clip(1.8f)
        .Part("Chest")
        .MoveY((0, 1000), (.2f, 0, Ease.InQuad), (.5f, 0), (.62f, 46, Ease.OutQuad), (.74f, 0, Ease.InQuad))
        .Scale(
            (0, Landed), (.2f, Squashed(Landed, -.08f)), (.28f, Squashed(Landed, .12f)), (TreasureChest.ClosedPoseTime, Landed),
            (1.05f, Landed), (1.2f, Squashed(Landed, .14f)), (1.33f, Squashed(Opened * 1.25f, -.1f), Ease.OutQuad), (1.6f, Opened))
        .Angle((.5f, 0), (.58f, 6), (.68f, -6), (.76f, 0), (.84f, 0), (.9f, -5), (.98f, 5), (1.05f, 0))
        .LidSpringsAt(ChestOpensAt);

    /// <summary>It shakes where it stands, and its lid springs open.</summary>
    static Clip OpenOnlyMotion() => new Clip(1.6f)
        .Part("Chest")
        .Scale(
            (0, Landed), (.7f, Landed), (.88f, Squashed(Landed, .14f)),
            (1.02f, Squashed(Opened * 1.25f, -.1f), Ease.OutQuad), (1.3f, Opened))
        .Angle((0, 0), (.1f, 5), (.2f, -5), (.3f, 0), (.4f, 0), (.48f, -6), (.58f, 6), (.7f, 0))
        .LidSpringsAt(TreasureChest.OpenOnlyLidSeconds);

    /// <summary>
    /// The keys at 0 put the closed lid back when a clip starts again. For a lid that goes at 1.25,
    /// the open one appears there at half height and is full by 1.45. It belongs at the end of a
    /// chain, because Part turns the keys that follow to another part.
    /// </summary>
    static Clip LidSpringsAt(this Clip clip, float at) => clip
        .Part("Closed lid").Active((0, true), (at, false))
        .Part("Open lid").Active((0, false), (at, true)).ScaleY((at, .5f), (at + .2f, 1, Ease.OutBack))
        .Part("Burst").Active((0, false), (at, true));

    /// <summary>It pops up, wiggles, throws its lid and makes room for what was in it.</summary>
    static Clip BoxMotion() => new Clip(1.5f)
        .Part("Box")
        .Scale(
            (0, 0), (.3f, 1.8f, Ease.OutBack), (.8f, 1.8f), (.95f, Squashed(1.8f, .16f)), (1.08f, 2, Ease.OutQuad), (1.3f, 0, Ease.InBack))
        .Angle((.35f, 0), (.45f, 8), (.56f, -8), (.66f, 6), (.75f, -4), (.82f, 0))
        .Part("Lid").MoveY((BoxOpensAt, 0), (1.3f, 260, Ease.OutQuad)).Angle((BoxOpensAt, 0), (1.3f, -40))
        .Part("Burst").Active((0, false), (BoxOpensAt, true));

    /// <summary>The cells come out one after the other and stand in rows around a place.</summary>
    static Clip WithCells(Clip clip, int count, float at, Vector2 from, Vector2 around)
    {
        // A view without cells has no "Item" parts to move.
        if (count == 0)
            return clip;
        var rows = RewardRowLayout.Split(count);
        // Up to three cells are drawn at 1.8, more of them at 1.35 in one or two rows, and at 1.1
        // from three rows on.
        var scale = count <= 3 ? 1.8f : rows.Length < 3 ? 1.35f : 1.1f;
        var number = 0;
        foreach (var (row, cells) in rows.Index())
        {
            for (var i = 0; i < cells; i++)
            {
                // The number goes up after the start is taken and before the name is made: the
                // first cell starts at the given time as "Item01", the second .04 later as
                // "Item02".
                var start = at + BetweenCells * number++;
                // Rows are centred on the place: of two, the first lies 52 above and the second 52
                // below, times the scale, so at 1.35 about 70 each way. Scaling the offsets keeps
                // the gaps in proportion to the cells.
                var place = around + RewardAnimator.SpreadOffset(i, cells, 112, ((rows.Length - 1) / 2f - row) * 104) * scale;
                clip.Part($"Item{number:D2}")
                    .Move((start, from), (start + PopSeconds, place, Ease.OutBack))
                    .Scale((start, 0), (start + PopSeconds, scale, Ease.OutBack));
            }
        }
        return clip;
    }

    /// <summary>
    /// Width gains what height loses: .14 gives 1.14 by .86 of the scale, and a negative value
    /// stretches it upwards instead.
    /// </summary>
    static Vector3 Squashed(float scale, float by) => new(scale * (1 + by), scale * (1 - by), scale);
}
