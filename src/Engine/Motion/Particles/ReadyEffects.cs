namespace Orbolo.Engine;

/// <summary>
/// Effects that many screens need: <c>node.Add&lt;Particles&gt;().Sparks()</c>. They are made for an object of one unit;
/// on a canvas name its size. Whatever is set after them counts.
/// </summary>
public static class ReadyEffects
{
    /// <summary>Glints that burst out and fall a little.</summary>
    public static Particles Sparks(this Particles of, float unit = 1, int number = 14) => of.Burst(number)
        .From(Emitter.Circle(.2f * unit)).Speed(2 * unit, 5 * unit).Slow(3).Gravity(4 * unit)
        .Life(.3f, .7f).Size(.35f * unit, .85f * unit).Tumble(180).Shrink().Look(EffectPictures.Spark).Shining(.8f);

    /// <summary>Round drops of something that popped.</summary>
    public static Particles PopDots(this Particles of, float unit = 1, int number = 10) => of.Burst(number)
        .From(Emitter.Rim(.3f * unit)).Speed(2 * unit, 4 * unit).Slow(4).Gravity(3 * unit)
        .Life(.25f, .45f).Size(.1f * unit, .28f * unit).Shrink().Look(EffectPictures.Dot);

    /// <summary>Slips of paper in all colours, thrown up and tumbling down.</summary>
    public static Particles Confetti(this Particles of, float unit = 1, int number = 40) => of.Burst(number)
        .From(Emitter.Point(opening: 80)).Speed(6 * unit, 13 * unit).Slow(1.5f).Gravity(9 * unit)
        .Life(1.4f, 2.2f).Size(.15f * unit, .3f * unit).Tumble(500).Fade(fadesAt: .8f).Look(EffectPictures.Slip).Colors(paper);

    /// <summary>A light that flares up once.</summary>
    public static Particles Flash(this Particles of, float unit = 1) => of.Burst(1)
        .Speed(0).Life(.35f).Size(2.2f * unit).SizeBy((0, .3f), (.25f, 1), (1, .8f)).Fade(fadesAt: .2f)
        .Look(EffectPictures.Glow).Shining(.7f);

    /// <summary>Puffs that rise, grow and thin out.</summary>
    public static Particles Smoke(this Particles of, float unit = 1, float perSecond = 12) => of.Stream(perSecond)
        .From(Emitter.Line(.2f * unit, opening: 30)).Speed(.5f * unit, 1.1f * unit).Slow(.4f)
        .Life(1, 1.8f).Size(.7f * unit, 1.2f * unit).Tumble(40).Grow(from: .4f).Fade(fullAt: .15f, fadesAt: .3f)
        .Colors(new Tint(1, 1, 1, .45f)).Look(EffectPictures.Puff);

    /// <summary>Rays that turn behind something precious.</summary>
    public static Particles Shine(this Particles of, float unit = 1) => of.Burst(2).Every(4).Local()
        .Speed(0).Life(8).Size(3 * unit, 4 * unit).Colors(new Tint(1, .95f, .7f, .5f))
        .Fade(fullAt: .3f, fadesAt: .7f).Tumble(25).Look(EffectPictures.Rays).Shining();

    /// <summary>A ring that widens and vanishes.</summary>
    public static Particles Wave(this Particles of, float unit = 1) => of.Burst(1)
        .Speed(0).Life(.4f).Size(2 * unit).SizeBy((0, .3f), (.5f, .85f), (1, 1)).Fade(fadesAt: .3f).Look(EffectPictures.Ring);

    static readonly Gradient paper = new((0, Tint.Hex(0xFF5A5A)), (.2f, Tint.Hex(0xFFC93C)),
        (.4f, Tint.Hex(0x62D26F)), (.6f, Tint.Hex(0x4CB8FF)), (.8f, Tint.Hex(0xB06BFF)), (1, Tint.Hex(0xFF7AC6)));
}
