/*
 * Paints four full scenes and one foreground, whose names and heights are paired with drawing
 * methods in Pictures. Each method lays Stage and Paper parts from far to near, so moving a call
 * changes what stands in front. Night and NightFoot both mix their darks from Glazes, so a change
 * there shifts the two together.
 */
namespace Orbolo.Content.Art;

/// <summary>Scenes for events that have none of their own, and examples of how one is drawn.</summary>
static class EventScenes
{
    [Found]
    public static Atlas Make() => new("EventScenes", Pictures());

    static IEnumerable<Picture> Pictures() =>
    [
        Stage.Scene("scene_meadow", 760, Meadow),
        Stage.Scene("scene_summit", 560, Summit),
        Stage.Scene("scene_night", 640, Night),
        Stage.Scene("scene_hall", 660, Hall),
        Stage.Foreground("scene_night_foot", 400, NightFoot),
    ];

    static void Meadow(SKCanvas canvas)
    {
        var land = Chapter.Orchard;
        Stage.Sky(canvas, 480, Palette.Sky.Base.To(Palette.Sky.Light, .4f), Palette.Sky.Light.To(Palette.White, .8f));
        Stage.Rainbow(canvas, Stage.Middle, 520, 330);
        Stage.BothSides(canvas, () =>
        {
            Paper.Cloud(canvas, 50, 410, 76);
            Paper.Cloud(canvas, -120, 210, 48, .9f);
        });
        Stage.Hill(canvas, 436, land.Land[1], swing: 18, phase: 2);
        // Painted between two hills, so the next one, at 500, covers the feet of the trees.
        Stage.BothSides(canvas, () => Paper.Tree(canvas, -130, 500, 130, (land.Crown, land.CrownLight), fruit: 4));
        Stage.Hill(canvas, 500, land.Land[2], length: 620, phase: 5);
        // The fence has to come before the last hill, which then rises in front of it.
        Stage.Fence(canvas, 520);
        Stage.Hill(canvas, 586, land.Land[3], swing: 8);
    }

    static void Summit(SKCanvas canvas)
    {
        Stage.Sky(canvas, 460, Palette.Sky.Base, Palette.Sky.Light.To(Palette.White, .62f));
        Paper.Cloud(canvas, 70, 210, 46, .9f);
        Paper.Cloud(canvas, 680, 180, 38, .9f);
        // Mountains alternate: even ones stand at 270 with .35 of grape mixed in, odd ones at 316
        // with .65.
        foreach (var (i, x) in Stage.Across(230, shift: 115))
            Stage.Mountain(canvas, x, 270 + i % 2 * 46, 210, Palette.Sky.Light.To(Palette.Grape.Light, .35f + i % 2 * .3f));
        // The two cloud banks cover the feet of the mountains, the whiter one 36 units lower and
        // in front.
        Stage.CloudBank(canvas, 450, Palette.Sky.Light.To(Palette.White, .6f), shift: 35);
        Stage.CloudBank(canvas, 486, Palette.White);
    }

    static void Night(SKCanvas canvas)
    {
        Stage.Sky(canvas, 460, Glazes.Midnight, Glazes.Night, Palette.Grape.Deep.To(Palette.Coral.Deep, .5f), Palette.Coral.Light);
        Stage.Stars(canvas, 0, 340);
        Stage.Moon(canvas, 620, 220, 44);
        Stage.Hill(canvas, 400, Palette.Grape.Deep.To(Palette.Coral.Deep, .2f), swing: 20, length: 420, light: .04f);
        Stage.Forest(canvas, 452, 150, Glazes.Night.To(Palette.Lagoon, .35f));
        // Uses the same height as the forest, 452, and comes after it to cover the foot of the
        // trees.
        Stage.Hill(canvas, 452, Glazes.Night, phase: 5, light: .06f);
    }

    static void NightFoot(SKCanvas canvas)
    {
        // One green serves the forest, the far hill's mix and the ferns, so they change together.
        var green = Glazes.Night.To(Palette.Lagoon, .55f);
        Stage.Forest(canvas, 230, 190, green, seed: 4);
        Stage.Hill(canvas, 220, Glazes.Midnight.To(green, .4f), phase: 3, light: .05f);
        Stage.Hill(canvas, 310, Glazes.Midnight, light: .04f);
        Stage.BothSides(canvas, () => Stage.Fern(canvas, 30, 410, 150, 14, green, green.To(Palette.LagoonLight, .4f)));
    }

    static void Hall(SKCanvas canvas)
    {
        Stage.Sky(canvas, 480, Palette.Grape.Line.To(Palette.Shadow, .5f), Palette.Grape.Line, Palette.Grape.Base);
        Stage.Stars(canvas, 40, 400, seed: 9);
        // The with expression makes a copy with a darker Light, and the palette's own Grape stays
        // as it is.
        Stage.Floor(canvas, 420, Palette.Grape with { Light = Palette.Grape.Deep });
        Stage.BothSides(canvas, () => Stage.Spotlight(canvas, 130, 340, 470));
        Stage.Drapes(canvas, Palette.Coral);
    }
}
