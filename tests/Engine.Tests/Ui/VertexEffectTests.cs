/*
 * Checks that a VertexEffect can move and add corners before a graphic reaches the batch. Slip
 * turns the one quad of an image into two, and the test reads the result from the filled Batch,
 * where 64 canvas units make one unit.
 */
namespace Orbolo.Tests;

public class VertexEffectTests : UiTest
{
    /// <summary>Cuts each quad into two halves, the upper one moved to the right.</summary>
    sealed class Slip : VertexEffect
    {
        protected internal override void Change(CanvasGraphic graphic, List<Vertex> corners)
        {
            var middle = (corners[0].Position.Y + corners[1].Position.Y) / 2;
            // The copy has to be taken before the loop lowers corners 1 and 2, or the upper half
            // would lose its top edge.
            var upper = corners.ToArray();
            for (var i = 0; i < 4; i++)
            {
                var corner = corners[i];
                // Corners 1 and 2 are the upper ones and 0 and 3 the lower ones, so the two halves
                // meet at the middle.
                if (i is 1 or 2)
                    corners[i] = corner with { Position = corner.Position with { Y = middle } };
                if (i is 0 or 3)
                    upper[i].Position.Y = middle;
                upper[i].Position.X += 10;
            }
            corners.AddRange(upper);
        }
    }

    [Fact]
    public void An_effect_works_in_the_graphics_own_space_and_can_add_to_it()
    {
        var image = Make<Image>(64, 0, 128, 64);
        image.Add<Slip>();
        var batch = new Batch();
        batch.Begin();
        DrawList.Fill(batch);
        Assert.Equal(8, batch.Vertices.Length);
        Assert.Equal((new Vector2(0, -.5f), new Vector2(2, 0)), (batch.Vertices[0].Position, batch.Vertices[2].Position));
        // Vertex 6 is corner 2 of the added half. Its shift of 10 arrives as 10 / 64, so the
        // effect ran before the scaling.
        Assert.Equal(new Vector2(2 + 10 / 64f, .5f), batch.Vertices[6].Position);
    }
}
