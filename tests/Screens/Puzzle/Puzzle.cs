/*
 * Sets up the scene, controller and bubbles that the puzzle screens share. Begin comes first, as
 * it starts static state over and loads what bubbles draw with; Stage follows where routines or a
 * grid are needed, since it fills static fields. Bubbles come from the pool and are placed before
 * they get their data.
 */
using ZelqModule.QNSound;
using ZelqModule.ResourceCacheSystem;

namespace Orbolo.Screens;

/// <summary>Bubbles as a level shows them, without a level.</summary>
static class Puzzle
{
    internal static Camera Begin(bool isColorBlind = false)
    {
        StaticState.StartOver();
        new TillowInstance().OpenWallet();
        RegistryAssets.Register();
        SpriteCacheWrapper.AddSpriteCacheScriptable(SpriteCacheWrapper.BaseSpriteCacheScriptableName);
        // Set in both cases, so a screen without the option turns it off again.
        PlayerInfo.EnableColorBlind = isColorBlind;
        if (isColorBlind) SpriteCacheHelper.AddSpriteAtlasDynamically(Assets.Load<SpriteAtlas>("ColorBlindBubbleAtlas")!);
        return SpriteScreens.World(0xFFF6E6);
    }

    /// <summary>
    /// For free places: the data always names cell 5, 5, whatever the place. The place is local to
    /// the parent if there is one.
    /// </summary>
    internal static BubbleHandler Bubble(
        BubbleType type, int color, Vector3 place, bool isSuper = false, bool isShooter = false, Transform? parent = null)
    {
        var bubble = BubblePoolManager.Instance.GetItem(parent)!;
        bubble.transform.LocalPosition = place;
        bubble.SetData(new((int)type, 5, 5, color), BubbleState.Stay, isSuper, isShooter);
        return bubble;
    }

    /// <summary>On its cell of a board.</summary>
    internal static BubbleHandler Bubble(Orbolo.Data.Rizuzi info, Transform grid)
    {
        var bubble = BubblePoolManager.Instance.GetItem(grid)!;
        // Covers get their own depth here, so callers can pass bubbles and covers alike.
        bubble.transform.LocalPosition = Coordinate.PuzzleToWorld(info.x, info.y) with
        {
            Z = PuzzleCtrl.IsCoverType(info.Kind) ? BubbleHandler.CoverPosZ : 0,
        };
        bubble.SetData(info, BubbleState.Stay, isSuper: false, isShooter: false);
        return bubble;
    }

    internal static Label Label(string text, Vector3 place)
    {
        var node = GameObject.Rect("label");
        node.rect.SizeDelta = new(86, 20);
        // The depth is fixed at -9, whatever the caller's place says.
        node.transform.LocalPosition = place with { Z = -9 };
        var label = node.Add<Label>();
        label.Text = text;
        label.FontSize = 13;
        label.Color = Tint.Hex(0x46696F);
        label.Wraps = false;
        return label;
    }

    /// <summary>A controller that only holds what bubbles ask it for.</summary>
    internal static PuzzleCtrl Stage()
    {
        var stage = new GameObject("Stage").Add<PuzzleCtrl>();
        // Switched off, so that its own per-frame updates do not run without a level; it still
        // serves as the owner of routines.
        stage.Enabled = false;
        var grid = new GameObject("Grid", stage.transform);
        grid.Add<BoardShaker>();
        stage.grid = grid.Add<BubbleGrid>();
        stage.effectContainer = new GameObject("Effects", stage.transform).transform;
        stage.dropBubbleContainer = new GameObject("Falling", stage.transform).transform;
        // Both static fields get the same controller, so code that looks it up by either finds
        // this stage.
        Coordinate.PC = PuzzleCtrl.Instance = stage;
        QNSoundHelper.EnableSFX = false;
        return stage;
    }
}
