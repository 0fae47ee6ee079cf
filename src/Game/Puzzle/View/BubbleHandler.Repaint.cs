namespace Orbolo;

// Bubbles that others give a new colour.
partial class BubbleHandler
{
    static readonly Vector3 InFrontOfIt = new(0, 0, -1);

    public IEnumerator CoChangePaintBubble(float offset, List<int> colors, Transform effectContainer)
    {
        yield return Wait.Seconds(offset);
        bubbleInfo.c = colors[Rng.Range(0, colors.Count)];
        ChangeColorSplash(effectContainer);
    }

    public IEnumerator CoChangeColorPinWheelBubble(Transform effectContainer, float offset, int color)
    {
        bubbleInfo.c = color;
        yield return Wait.Seconds(offset);
        CrashEffectManager.Instance.Play("ColorBombSmall", effectContainer, transform.Position + InFrontOfIt);
        Repaint();
        ComeToRest();
    }

    /// <summary>The colour has been set before.</summary>
    public ZelqResult ChangeColorSplash(Transform effectContainer)
    {
        CrashEffectManager.Instance.Play("PaintChange", effectContainer, transform.Position + InFrontOfIt);
        Repaint();
        ComeToRest();
        return ZelqResult.Success;
    }

    /// <summary>Only the splash; the bubble keeps its colour.</summary>
    public ZelqResult AnimationColorSplash()
    {
        var taken = PoolWrapper.GetItem<CommonEffectHandler>("ColorSplashHit", Coordinate.PC.effectContainer);
        if (taken.HasError())
            return taken;
        taken.Data.transform.Position = transform.Position;
        return taken.Data.PlayAndAbandon(2);
    }

    /// <summary>Unless it was hit meanwhile and waits to go off: at rest it would fall.</summary>
    [NonTryCatchable]
    internal void ComeToRest()
    {
        if (!BubbleGrid.IsReadyBubbleBeforeActive(this))
            state = BubbleState.Stay;
    }

    /// <summary>Shells and ice go with the water. A ghost or a colour changer leaves out its change of this turn.</summary>
    public ZelqResult ChangeWaterballoonBubble(int color, Transform effectContainer)
    {
        bubbleInfo.c = color;
        CrashEffectManager.Instance.Play("PaintChange", effectContainer, transform.Position + InFrontOfIt);
        var cover = Coordinate.PC.grid.GetCover(bubbleInfo.x, bubbleInfo.y);
        if (cover != null && PuzzleCtrl.IsRemoteCover(cover.bubbleInfo.t))
            cover.SetThunder();

        var type = bubbleInfo.Kind;
        if (type is BubbleType.GhostEnable or BubbleType.GhostDisable or BubbleType.Morph)
            isChange = false;
        else if (type == BubbleType.Ice)
            InitIceShineObj();

        if (type is BubbleType.GhostEnable or BubbleType.GhostDisable or BubbleType.Paint)
            BecomeNormal();
        else
            Repaint();
        return ZelqResult.Success;
    }

    /// <summary>What has no look for a colour becomes a plain bubble.</summary>
    [NonTryCatchable]
    void Repaint()
    {
        _ = bubbleInfo.Kind switch
        {
            BubbleType.GhostEnable or BubbleType.GhostDisable => SetGhost(),
            BubbleType.Plus or BubbleType.Minus => SetPlusMinus(),
            BubbleType.Paint => SetPaint(),
            BubbleType.Butterfly => SetButterfly(),
            BubbleType.ColorSparkBall1 or BubbleType.ColorSparkBall2 or BubbleType.ColorSparkBall3 => SetNormal(),
            _ => BecomeNormal(),
        };
    }

    [NonTryCatchable]
    ZelqResult BecomeNormal()
    {
        bubbleInfo.Kind = BubbleType.Normal;
        return SetNormal();
    }
}
