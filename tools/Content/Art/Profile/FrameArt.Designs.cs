/*
 * Lists the prize frames as data: a name, the ring's tone, a motif and perhaps a pattern for the
 * ring. Prizes numbers them by position, so moving an entry changes its number and perhaps whether
 * ring and motif share a picture. Each motif paints in the order of its calls, later ones on top.
 * Laurels, wings, spikes, petals, steps, ears and feathers are cut away where the ring lies,
 * whereas icons, jewels, banners, eggs and hats may cover it.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

sealed partial class FrameArt
{
    /// <summary>In the order of their numbers, from 9.</summary>
    Prize[] Designs() =>
    [
        new("GOLD", Glazes.Gold, c =>
        {
            // Eight leaves a side climb from 74 degrees, near the foot, in steps of 18 up to -52.
            Laurel(c, 8, Glazes.Gold);
            // Covers the gap at the foot, where the two branches end at 74 and 106 degrees.
            Jewel(c, 90, Purple, 13);
        }),
        new("SPRING", Leaf, c =>
        {
            Laurel(c, 4, Leaf);
            // The pair lands at 56 and 124 degrees, and the larger blossom between them is painted
            // afterwards to lie on top.
            Pair(c, "icons/cherry_blossom", 56, 50);
            Icon(c, "icons/cherry_blossom", 90, 64);
            Icon(c, "icons/butterfly", -50, 58, 20);
        }, Dots(16, White)),
        new("WESTERN", Glazes.Wood, c =>
        {
            // Angles grow clockwise from the right, so 150 is at the lower left.
            Icon(c, "1f335", 150, 76, -8);
            Sheriff(c, 55);
        }, Stitches(Cream)),
        new("INDEPENDENCE", Pearl, c =>
        {
            Banner(c, Glazes.Navy);
            // Has to follow the banner, whose cloth the stars are placed on.
            BannerStars(c, White);
            Pair(c, "icons/glowing_star", -48, 46, 14);
        }, Stripes(12, Red.Base)),
        new("SUMMER", Sky, c =>
        {
            Icon(c, "icons/sun", -48, 74);
            Icon(c, "icons/shell", 58, 52, 14);
            Icon(c, "1f334", 152, 84, -8);
        }, Dots(20, White)),
        new("MUSIC", Grape, c =>
        {
            Icon(c, "icons/guitar", 46, 90);
            Icon(c, "1f3b5", -135, 58, -12);
            Icon(c, "1f3b6", -50, 48, 10);
        }, Dots(18, Pink.Light, SkyBlue.Light)),
        new("ARCADE", Glazes.Navy, c =>
        {
            // A radius of 78 instead of the usual 84 pulls the large icon 6 towards the centre.
            Icon(c, "1f579", 90, 68, radius: 78);
            Pair(c, "1f47e", -42, 52, 12);
        }, Stripes(16, Pink.Base, SkyBlue.Base)),
        new("HALLOWEEN", Glazes.Orange, c =>
        {
            Icon(c, "icons/pumpkin", 125, 72, -8);
            Icon(c, "1f987", -52, 70, 16);
            Icon(c, "icons/candy", 62, 44);
        }, Stripes(10, Plum.Base)),
        new("THANKSGIVING", Honey, c =>
        {
            // The tones repeat from the lowest leaf upwards: orange, scarlet, honey, then orange
            // again.
            Laurel(c, 6, Glazes.Orange, Scarlet, Honey);
            Icon(c, "1f967", 90, 68, radius: 80);
        }, Stitches(Honey.Line)),
        new("CHRISTMAS", Pearl, c =>
        {
            Laurel(c, 3, Fir);
            Icon(c, "icons/bell", 90, 58);
            SantaHat(c);
        }, Stripes(12, Red.Base, Fir.Base)),
        new("VALENTINE", Glazes.Pink, c =>
        {
            Wings(c, Pearl);
            Icon(c, "icons/heart", 90, 66);
        }, Dots(22, White)),
        new("PATRICK", Leaf, c =>
        {
            // The left one is a mirror image, so its turn of 16 leans the other way.
            Pair(c, "icons/clover", 48, 58, 16);
            Icon(c, "icons/rainbow", -135, 66);
            Icon(c, "1fa99", 90, 46);
        }, Stitches(Honey.Light)),
        new("EASTER", Glazes.Of("lilac", 0xF1E2FF, 0xC9A2F7, 0x9A68DB, 0x5F2BA8), c =>
        {
            Ears(c);
            // The outer eggs come first, so that the middle one lies over them where their edges
            // meet.
            Egg(c, 62, Glazes.Pink);
            Egg(c, 118, Sky);
            Egg(c, 90, Honey);
        }, Dots(14, Yellow.Light, SkyBlue.Light)),
        new("STARLIGHT", Glazes.Navy, c =>
        {
            Icon(c, "icons/moon", -135, 70);
            Icon(c, "icons/comet", 48, 68);
            Icon(c, "icons/sparkles", -40, 44);
        }, Stars(12, Yellow.Light)),
        new("HALLOWEEN2", Plum, c =>
        {
            Spikes(c, 14, 16, Plum);
            Icon(c, "faces/ghost", 42, 68, 10);
            Icon(c, "icons/spider", -130, 56);
        }, Dots(16, Green.Light)),
        new("THANKSGIVING2", Glazes.Wood, c =>
        {
            Pair(c, "1f33d", 30, 68);
            Pair(c, "icons/apple", 62, 42);
            Icon(c, "1f347", 90, 54);
        }, Dots(18, Honey.Light)),
        new("CHRISTMAS2", Ice, c =>
        {
            Spikes(c, 18, 15, Ice);
            Icon(c, "icons/snowman", 132, 78);
            Icon(c, "icons/snowflake", -45, 58);
        }, Stars(10, White)),
        new("NEWYEAR", Plum, c =>
        {
            Icon(c, "icons/party", 138, 66);
            Icon(c, "icons/confetti", -48, 62, 14);
            Icon(c, "1f942", 48, 64);
        }, Stripes(14, Honey.Base)),
        new("CHAMPIONS", Grape, c =>
        {
            // This motif paints a ring of its own, because it is number 27 and its picture is laid
            // over the plain ring. The stars are therefore in the motif's picture, and the entry
            // has no pattern.
            Ring(c, Grape, Stars(12, Honey.Light));
            Wings(c, Glazes.Gold);
            Icon(c, "icons/crown", -90, 70, radius: 90);
            Jewel(c, 90, Red);
        }),
        new("VALENTINE1", Scarlet, c =>
        {
            // Twenty circles of 26 across stand about 26.3 apart, so their outlines close into a
            // scalloped edge.
            Petals(c, 20, 13, Pearl);
            Pair(c, "icons/rose", 40, 62, 20);
            Icon(c, "1f48c", 90, 56);
        }, Stitches(Pink.Light)),
        new("PATRICK1", Glazes.Gold, c =>
        {
            Laurel(c, 5, Fir, Leaf);
            Icon(c, "2618", 90, 62);
            GreenHat(c);
        }, Stripes(10, Fir.Base)),
        new("EASTER1", Honey, c =>
        {
            Icon(c, "1f423", 128, 70);
            Icon(c, "icons/carrot", 48, 62);
            Egg(c, -48, Glazes.Teal);
        }, Stripes(12, White)),
        new("SPRING1", Jade, c =>
        {
            // Fewer, larger petals than a closed edge would take: 34 across and about 37 apart,
            // which leaves small gaps.
            Petals(c, 14, 17, Glazes.Pink);
            Pair(c, "icons/tulip", 50, 58, 16);
            Icon(c, "icons/ladybird", -125, 46, -30);
        }, Dots(16, Yellow.Light)),
        new("MILESTONE10000", Glazes.Gold, c =>
        {
            // The longest spikes of the list: 84 + 24 is 108, still inside the picture's half
            // width of 122.
            Spikes(c, 16, 24, Glazes.Gold);
            Banner(c, Scarlet);
            // Uses fixed places on the banner, not an angle, so the banner must already be there.
            TenThousand(c);
            Icon(c, "icons/gem", -90, 52, radius: 88);
        }, Dots(24, White)),
        new("WESTERN1", Glazes.Of("rope", 0xFBE2B0, 0xE0B06C, 0xA9783C, 0x6B4420), c =>
        {
            Banner(c, Scarlet);
            // At 90 degrees the star sits on the middle of the banner, so it comes after it.
            Sheriff(c, 90);
            CowboyHat(c);
        }, Stripes(20, Hex(0xA9783C))),
        new("INDEPENDENCE1", Glazes.Navy, c =>
        {
            Wings(c, Scarlet);
            Icon(c, "1f5fd", 128, 70);
            Icon(c, "icons/firecracker", 52, 54);
        }, Stars(14, White)),
        new("SUMMER1", Pearl, c =>
        {
            // The entry at index 26, thus number 35: from here on ring and motif are one picture,
            // and the name no longer goes into a picture's name.
            Icon(c, "icons/watermelon", 128, 64);
            Icon(c, "1f379", 44, 68, 10);
            Icon(c, "1f33a", -130, 54);
        }, Lifebelt),
        new("MUSIC1", Pearl, c =>
        {
            Icon(c, "icons/mirror_ball", -90, 56, radius: 92);
            Icon(c, "1f3b7", 140, 78);
            Icon(c, "1f3a4", 42, 64);
        }, Keys),
        new("FOOTBALL", Fir, c =>
        {
            Banner(c, Glazes.Orange);
            // The last two numbers are the turn, 40, and the radius, 80.
            Icon(c, "icons/football", 90, 64, 40, 80);
            Icon(c, "icons/trophy", -46, 54, 14);
        }, Stripes(16, White.Fade(.85f))),
        new("HALLOWEEN2026_1", Grape, c =>
        {
            Pair(c, "1f56f", 24, 60);
            Icon(c, "icons/pumpkin", 90, 66, radius: 80);
            WitchHat(c);
        }, Stitches(Orange.Light)),
        new("HALLOWEEN2026_2", Glazes.Of("slime", 0xD6FA7A, 0x8BD42B, 0x4F9618, 0x2C5A10), c =>
        {
            Wings(c, Plum);
            Icon(c, "1f480", 90, 56);
            Icon(c, "icons/crystal_ball", -90, 48, radius: 88);
        }, Dots(12, Plum.Base)),
        new("ANCIENTPULSE1", Glazes.Of("sandstone", 0xF3DFB4, 0xD2AE74, 0x9E7A48, 0x5E4426), c =>
        {
            Steps(c, Glazes.Bronze);
            Laurel(c, 3, Fir, Leaf);
            Jewel(c, 90, Green, 14);
        }, Runes(Jade.Deep)),
        new("ANCIENTPULSE2", Jade, c =>
        {
            Steps(c, Glazes.Gold);
            // Steps and wings are both cut to the outside of the ring, so only their order puts
            // the wings in front.
            Wings(c, Jade);
            Jewel(c, -90, SkyBlue, 13);
            Jewel(c, 90, Orange, 14);
        }, Runes(Honey.Light)),
        new("THANKSGIVING2026_1", Glazes.Orange, c =>
        {
            // The fan fills the upper half, from left to right, which leaves the foot free for the
            // leaves and the chestnut.
            Feathers(c);
            Pair(c, "icons/maple_leaf", 58, 50, 24);
            Icon(c, "icons/chestnut", 90, 48);
        }, Dots(16, Cream)),
        new("THANKSGIVING2026_2", Glazes.Bronze, c =>
        {
            Pair(c, "1f33e", 8, 76, 10);
            Pair(c, "icons/sunflower", 54, 52);
            Icon(c, "icons/basket", 90, 58);
        }, Stripes(14, Cream.Fade(.7f))),
        new("GOOGLEPLAY", Glazes.Silver, c =>
        {
            Spikes(c, 8, 20, Glazes.Silver);
            // The jewels stand a quarter turn apart: top, right, foot and left.
            Jewel(c, -90, Purple, 13);
            Jewel(c, 0, Pink, 13);
            Jewel(c, 90, SkyBlue, 13);
            Jewel(c, 180, Orange, 13);
        }),
    ];
}
