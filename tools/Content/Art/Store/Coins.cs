/*
 * Draws single coins, stacks and heaps on a canvas that the other art classes pass in. Stack and
 * Pile are loops over Tilted, and Pack sets one to three stacks behind an Upright coin. Later
 * drawing covers earlier, so the order of the calls decides which coin lies in front.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art.Market;

/// <summary>Coins in every quantity. All of them stand on the place that they are given.</summary>
static class Coins
{
    public static readonly SKColor Shine = ChestArt.Gold.Light;

    public static void Upright(SKCanvas canvas, float x, float y, float radius) => canvas.In(() => Rewards.Coin(canvas), x, y, radius);

    /// <param name="flat">Its height as a part of its width.</param>
    public static void Tilted(SKCanvas canvas, float x, float y, float radius, float flat, float turn) => canvas.In(() =>
    {
        // The flatter the coin lies, the thicker its rim: flat .5 gives .216 of the radius, .85
        // gives .09. The outline covers face and rim with .07 to spare. Scale comes after both
        // ovals, which have flat in their heights already.
        var edge = .36f * (1.1f - flat);
        canvas.Fill(Shape.Oval(0, edge / 2, 1.07f, flat + edge / 2 + .07f), Honey.Line);
        canvas.Fill(Shape.Oval(0, edge, 1, flat), Honey.Deep);
        canvas.Scale(1, flat);
        canvas.Disc(0, 0, 1, Ink.Down(-1, 1, Shine, Honey.Light, Honey.Base));
        canvas.Disc(0, 0, .72f, Ink.Down(-.72f, .72f, Honey.Base.To(Honey.Deep, .4f), Honey.Base, Honey.Light));
        canvas.Ring(0, 0, .32f, Shine, .14f);
    }, x, y, radius, turn);

    public static void Stack(SKCanvas canvas, float x, float y, float radius, int count)
    {
        canvas.Fill(Shape.Oval(x, y + radius * .3f, radius * 1.2f, radius * .5f), Shadow.Fade(.16f));
        for (var i = 0; i < count; i++)
            Tilted(canvas, x + (i % 2 * 2 - 1) * radius * .05f, y - i * radius * .3f, radius, .5f, 0);
    }

    /// <param name="size">From 1 to 3.</param>
    public static void Pack(SKCanvas canvas, float x, float y, float radius, int size)
    {
        if (size > 2)
            Stack(canvas, x + radius * 1.25f, y - radius * .7f, radius, 4);
        Stack(canvas, x - radius * .2f, y - radius * .75f, radius, 2 + size * 2);
        if (size > 1)
            Stack(canvas, x - radius * 1.3f, y - radius * .25f, radius, 3);
        Upright(canvas, x + radius * .65f, y - radius * .55f, radius * .92f);
    }

    public static void Pile(SKCanvas canvas, float x, float y, float width, float height, float radius, int seed = 1)
    {
        var chance = new Random(seed);
        var mound = Shape.Oval(x, y, width / 2 - radius * 1.1f, height - radius * .9f);
        canvas.Fill(mound.Within(Shape.Round(x - width, y - height, width * 2, height, 0)), Honey.Deep);
        // Rows run from the top down, so lower ones lie in front. Width 380, height 50 and radius
        // 24 give rows at 35.6, 20.7 and 5.8 with 3, 8 and 10 coins. A height up to .7 of the
        // radius gives no row, only the mound.
        for (var up = height - radius * .6f; up > radius * .1f; up -= radius * .62f)
        {
            var half = (width / 2 - radius) * MathF.Sqrt(Math.Max(0, 1 - MathF.Pow(up / (height - radius * .55f), 1.6f)));
            var count = 1 + (int)MathF.Round(half * 2 / (radius * 1.45f));
            // Shuffles which neighbour covers which; the seed keeps a pile the same each time.
            foreach (var i in Enumerable.Range(0, count).OrderBy(_ => chance.Next()))
            {
                // A single coin stands in the middle, which also avoids dividing by zero.
                var across = count == 1 ? 0 : -half + half * 2 * i / (count - 1);
                var lean = across / width * 50 + chance.Next(-14, 15);
                Tilted(canvas, x + across + chance.Next(-2, 3), y - up + chance.Next(-2, 3), radius,
                    .55f + chance.NextSingle() * .3f, lean);
            }
        }
    }
}
