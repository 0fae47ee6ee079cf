/*
 * Turns one table of holidays into two atlases: a scene for each holiday, and its present as a
 * bundle and as a banner. Scenes and Presents walk the same table, and each drawing captures its
 * own row and the shared icons. All of them call Vessels.Present with the row's paper and sign, so
 * the gift looks alike wherever it appears.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art.Market;

/// <summary>The bundle of each holiday: a present in the season's scene, the same for the store, and for the lobby.</summary>
static class HolidayOfferArt
{
    /// <param name="Sign">A 3D icon.</param>
    sealed record Holiday(string Name, string Sign, Tone Paper, uint Sky, uint Horizon, uint Ground, bool IsNight = false);

    /// <summary>
    /// One row makes three pictures named after it: summer gives offer_scene_summer,
    /// bundle_summer_holiday and banner_holiday_summer. A renamed row renames all three, and a
    /// repeated name would make them twice.
    /// </summary>
    static readonly Holiday[] holidays =
    [
        new("summer", "icons/watermelon", Sky, 0x2DAAEB, 0xD6FBFF, 0xFFE3A0),
        new("music", "icons/guitar", Grape, 0x2B1A66, 0xC9569F, 0x5F2BA8, IsNight: true),
        new("football", "icons/football", Leaf, 0x2DAAEB, 0xD6FBFF, 0x43B649),
        new("starlight", "icons/glowing_star", Glazes.Navy, 0x131C55, 0x7F6FE0, 0x27399E, IsNight: true),
        new("halloween", "icons/pumpkin", Glazes.Orange, 0x2A1250, 0xE0703C, 0x431880, IsNight: true),
        new("thanksgiving", "icons/maple_leaf", Glazes.Orange, 0xFFA860, 0xFFF0C8, 0xC9834A),
        new("christmas", "icons/christmas_tree", Coral, 0x1B3F8F, 0x9FD8FA, 0xF2FAFF, IsNight: true),
        new("newyear", "icons/party", Glazes.Navy, 0x131C55, 0xB05FC8, 0xE4EEFF, IsNight: true),
        new("valentine", "icons/sparkling_heart", Glazes.Pink, 0xFF8FBE, 0xFFEFF5, 0xF76AA2),
        new("saintpatrick", "icons/clover", Leaf, 0x5FD0C4, 0xF2FBE0, 0x43B649),
        new("easter", "icons/egg", Grape, 0x9FD8FA, 0xFFF3D0, 0x9DDE7A),
        new("spring", "icons/tulip", Glazes.Pink, 0x7FDCFA, 0xFFE6F0, 0x86DB5B),
        new("western", "faces/cowboy", Coral, 0xFF9478, 0xFFEE96, 0xE6AC6E),
        new("independence", "icons/firecracker", Sky, 0x182468, 0xF9594F, 0x27399E, IsNight: true),
        new("arcade", "1f579", Glazes.Pink, 0x1C1450, 0xFF6FAE, 0x431880, IsNight: true),
    ];

    [Found]
    public static Atlas Scenes(Icons icons) => new("HolidayOffers", holidays.Select(holiday =>
        OfferArt.Window("offer_scene_" + holiday.Name, canvas => Scene(canvas, icons, holiday))));

    /// <summary>
    /// Two pictures per row, so 15 holidays make 30. The cast gives the inner list the type that
    /// SelectMany needs.
    /// </summary>
    [Found]
    public static Atlas Presents(Icons icons) => new("HolidayPresents", holidays.SelectMany(holiday => (Picture[])
    [
        StoreArt.Treasure("bundle_" + holiday.Name + "_holiday", .6f,
            canvas => Vessels.Present(canvas, icons, holiday.Paper, holiday.Sign)),
        OfferArt.Banner("banner_holiday_" + holiday.Name, .27f, canvas => Vessels.Present(canvas, icons, holiday.Paper, holiday.Sign)),
    ]));

    static void Scene(SKCanvas canvas, Icons icons, Holiday holiday)
    {
        var horizon = Hex(holiday.Horizon);
        var ground = Hex(holiday.Ground);
        Stage.Sky(canvas, 380, Hex(holiday.Sky), horizon);
        // Stars or clouds are the only shapes that depend on IsNight; the darkness itself comes
        // from the colours of the row.
        if (holiday.IsNight)
            Stage.Stars(canvas, 0, 320);
        else
            Stage.BothSides(canvas, () => Paper.Cloud(canvas, 96, 250, 48, .9f));
        Stage.Rays(canvas, 360, 300, 380, White, .45f);
        Stage.Bunting(canvas, 70);
        // The far hill is the ground colour mixed a little over halfway into the horizon, so it
        // looks hazy behind the nearer, unmixed one.
        Stage.Hill(canvas, 346, ground.To(horizon, .55f), swing: 20, phase: 2);
        Stage.Hill(canvas, 404, ground, swing: 10, length: 640, phase: 4);
        icons.Draw(canvas, holiday.Sign, 100, 392, 84, turn: -10);
        icons.Draw(canvas, holiday.Sign, 628, 400, 66, turn: 10);
        // Painted last, so that it stands in front of the two signs on the hill.
        canvas.In(() => Vessels.Present(canvas, icons, holiday.Paper, holiday.Sign), 360, 458, 1.1f);
    }
}
