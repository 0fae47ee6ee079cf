/*
 * Draws a filled image with its fill amount multiplied by a cap, and puts the amount back even
 * when drawing throws, so callers keep reading the value they set.
 */
namespace Orbolo;

/// <summary>A filled image whose full filling reaches only a part of its length.</summary>
public class ScaledFillImage : Image
{
    float visualMaxFillAmount = 1;

    public float VisualMaxFillAmount
    {
        get => visualMaxFillAmount;
        set => visualMaxFillAmount = Math.Clamp(value, 0, 1);
    }

    protected override void Draw(Batch batch)
    {
        if (Mode != ImageMode.Filled || visualMaxFillAmount >= 1)
        {
            base.Draw(batch);
            return;
        }
        var own = FillAmount;
        try
        {
            // A fill of .5 under a cap of .8 is drawn as .4.
            FillAmount = own * visualMaxFillAmount;
            base.Draw(batch);
        }
        finally
        {
            FillAmount = own;
        }
    }
}
