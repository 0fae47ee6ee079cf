/*
 * Makes the pictures of rewards and boosters by mixing webp icons with drawings in code. Pictures
 * lists names, sizes and icon files; its local Draw picks a drawing by a part of the name and
 * falls back to the icon file. Most drawings work in a box from -1 to 1 that is scaled to half the
 * picture's size, so one drawing serves small and large pictures alike. The chest is laid out in
 * the units of its own picture instead.
 */
namespace Orbolo.Content.Art;

/// <summary>Rewards and boosters under the names that the game asks for, small and large.</summary>
static class RewardIcons
{
    public static IEnumerable<Picture> Pictures(Icons icons)
    {
        // The second value is an icon file's name. It is not read for names that have a branch of
        // their own in Draw, such as "tripleswap".
        foreach (var (name, icon) in ((string, string)[])[("beam", "firecracker"), ("tripleswap", ""), ("magicbomb", ""),
            ("waterballoon", "")])
            yield return Of("icon_" + name, 72, icon);
        foreach (var (name, icon) in ((string, string)[])
        [
            ("bomb", "bomb"), ("rainbow", "rainbow"), ("lightning", "lightning"), ("beam", "firecracker"), ("tripleswap", ""),
            ("magicbomb", ""), ("waterballoon", ""), ("lock", "lock"), ("key_premiumpass", ""), ("hardlevel", "fire"),
            ("superhardlevel", "crown"),
        ])
            yield return Of($"icon_{name}_l", 128, icon);
        yield return Of("icon_pickaxe", 128, "");
        yield return TidyMartGoods.GloveIcon("icon_glove", 128);
        yield return Of("icon_sprout", 196, "seedling");
        yield return Of("icon_videoreward", 100, "video");
        yield return Of("img_disconnection", 140, "antenna");
        yield return Of("img_disconnection_ads", 140, "video");
        yield return Of("icon_energyball", 128, "energyball");
        yield return Of("icon_2xticket", 128, "tickets");
        yield return Of("icon_2xticket_ribbon", 128, "tickets");
        yield return Coins("img_coin_l", 116, 1);
        yield return Coins("img_coin_15", 120, 2);
        yield return Coins("icon_coin00_l", 160, 3);
        yield return Coins("icon_coin000_l", 172, 6);
        yield return new Picture("chest", 128, 112, Chest);

        // Density changes above 100, not at it: "icon_videoreward" with 100 still gets 2, the
        // pictures of 128 get 1.5.
        Picture Of(string name, float size, string icon) =>
            new(name, size, size, canvas => Draw(canvas, name, icon, size)) { Density = size > 100 ? 1.5f : 2 };

        void Draw(SKCanvas canvas, string name, string icon, float size) => canvas.In(() =>
        {
            // Matching a part of the name lets "icon_tripleswap" and "icon_tripleswap_l" share a
            // branch. The first match wins, so a new name must not contain one of these words by
            // chance.
            if (name.Contains("tripleswap"))
                Swap(canvas);
            else if (name.Contains("magicbomb"))
                canvas.In(() => Helpers.Magic(canvas), scale: .92f);
            else if (name.Contains("waterballoon"))
                canvas.In(() =>
                {
                    // The balloon and its knot move and shrink together, so the knot stays in
                    // place on top when the outer numbers change.
                    HelperParts.WaterBalloon(canvas);
                    canvas.In(() => HelperParts.Tie(canvas), down: -.84f);
                }, down: .08f, scale: .86f);
            else if (name.Contains("energyball"))
                canvas.In(() => AncientPulse.Relics.Ball(canvas), scale: .84f);
            else if (name.Contains("pickaxe"))
                canvas.In(() => Pickaxe(canvas), scale: 1 / 76f, turn: 34);
            else if (name.Contains("premiumpass"))
                SeasonPassArt.KeyIcon(canvas, 1);
            else
                icons.Draw(canvas, "icons/" + icon, 0, 0, 2);
        }, size / 2, size / 2, size / 2);
    }

    /// <summary>Its blade is 136 across, and its shaft stands upright.</summary>
    static void Pickaxe(SKCanvas canvas)
    {
        // Drawn in larger units, which Draw divides by 76: the blade's tip at 68 lands at .89 of
        // the half picture before the turn.
        var wood = Glazes.Wood;
        var steel = Glazes.Of("steel", 0xF4F8FC, 0xC3D0DE, 0x8C9DB3, 0x4A5A73);
        var shaft = Shape.Round(-8, -52, 16, 116, 8);
        var grip = Shape.Round(-9, 30, 18, 34, 8);
        var blade = Shape.Svg("M-68 -14 C-48 -62 48 -62 68 -14 C36 -34 -36 -34 -68 -14Z");
        // One shadow for both shapes, laid first, so that the blade casts none on the shaft.
        canvas.Shadow(shaft.And(blade), 5, 8, .3f);
        // Shaft and grip share one outline. The grip gets its own colour afterwards, on top of the
        // wood.
        canvas.Outlined(shaft.And(grip), wood.Base, wood.Line, 2.5f);
        canvas.Line(-3, -20, -3, 24, wood.Light, 4);
        canvas.Fill(grip, Ink.Down(30, 64, Palette.Coral.Light, Palette.Coral.Base));
        canvas.Outlined(blade, Ink.Down(-50, -14, steel.Light, steel.Base, steel.Deep), steel.Line, 3);
        canvas.Line(Shape.Svg("M-50 -29 Q-34 -44 -18 -47"), Palette.White.Fade(.9f), 4);
        var gold = Palette.Honey;
        // Comes last to hide the crossing: in the middle the blade spans about -50 to -29, and
        // this collar covers -57 to -27.
        canvas.Outlined(Shape.Round(-13, -57, 26, 30, 7), Ink.Down(-57, -27, gold.Light, gold.Base), gold.Line, 2.5f);
    }

    /// <summary>Three bubbles that change places.</summary>
    static void Swap(SKCanvas canvas)
    {
        for (int i = 0; i < 3; i++)
        {
            // The dark arc is twice as wide as the white one on it, which leaves a rim of .05 on
            // both sides. For i = 1 the arc runs from 54 to 106 degrees and the bubble sits at 30.
            canvas.Arc(0, .04f, .62f, -66 + i * 120, 52, Palette.Ink, .2f);
            canvas.Arc(0, .04f, .62f, -66 + i * 120, 52, Palette.White, .1f);
            var at = Shape.At(-90 + i * 120, .56f);
            canvas.In(() => GlassArt.Orb(canvas, ((Glass[])[Palette.Red, Palette.Yellow, Palette.Blue])[i]), at.X, at.Y + .04f, .42f);
        }
    }

    /// <summary>One coin, or a heap.</summary>
    static Picture Coins(string name, float size, int count) => new(name, size, size, canvas => canvas.In(() =>
    {
        (float X, float Y)[] heap = count switch
        {
            1 => [(0, 0)],
            2 => [(-.26f, -.2f), (.26f, .2f)],
            3 => [(0, -.32f), (-.42f, .26f), (.42f, .28f)],
            _ => [(-.06f, -.5f), (-.46f, -.1f), (.42f, -.14f), (-.56f, .42f), (.02f, .3f), (.56f, .44f)],
        };
        // Chosen with the places above so that the coins stay inside the box: for three, .42 + .5
        // = .92. A single coin's lower edge reaches 1.11 times its radius, so .9 just fits. A
        // count beyond three draws six coins.
        float radius = count switch { 1 => .9f, 2 => .62f, 3 => .5f, _ => .4f };
        foreach (var (x, y) in heap)
            canvas.In(() => Rewards.Coin(canvas), x, y, radius);
    }, size / 2, size / 2, size / 2))
    { Density = count == 1 ? 2 : 1.5f };

    static void Chest(SKCanvas canvas)
    {
        SKColor line = Palette.Hex(0x5A2230), wood = Palette.Hex(0xE8604A), light = Palette.Hex(0xFF9478), dark = Palette.Hex(0xB83A3C);
        var gold = Palette.Honey;
        var box = Shape.Round(10, 54, 108, 52, 10);
        var lid = Shape.Svg("M 8 58 C 6 20 26 12 64 12 C 102 12 122 20 120 58 Z");
        // Back to front: box, lid, the two bands across both, then the rim.
        canvas.Shadow(box, 6, 12, .35f);
        canvas.Outlined(box, Ink.Down(54, 106, wood, dark), line, 3);
        canvas.Outlined(lid, Ink.Down(12, 58, light, wood), line, 3);
        foreach (float x in (float[])[26, 92])
            canvas.Outlined(Shape.Round(x, 17, 11, 88, 3),
                Ink.Down(14, 106, Palette.Hex(0xFFE27A), gold.Base, gold.Deep), gold.Line, 2);
        // Hides the seam, where the lid ends at 58 and the box begins at 54. The lock plate has to
        // follow, as it lies over this rim.
        canvas.Outlined(Shape.Round(9, 52, 110, 10, 4), Ink.Down(52, 62, Palette.Hex(0xFFE27A), gold.Base), gold.Line, 2);
        canvas.Outlined(Shape.Round(52, 48, 24, 28, 7), Ink.Down(48, 76, Palette.Hex(0xFFF08A), gold.Base), gold.Line, 2.5f);
        canvas.Disc(64, 59, 3.6f, gold.Line);
        canvas.Line(64, 60, 64, 67, gold.Line, 3.4f);
        canvas.Line(Shape.Svg("M 16 42 Q 18 24 40 19"), Palette.White.Fade(.8f), 5);
    }
}
