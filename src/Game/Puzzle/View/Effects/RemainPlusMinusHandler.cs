/*
 * Writes a change as a signed number with its own colour and outline, "+ 5" in green or "- 3" in
 * red, then lets the label float up and gives the object back to the pool when that ends.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>By how much the moves left change, over the launcher.</summary>
public class RemainPlusMinusHandler : Component
{
    static readonly Tint Gain = Tint.Bytes(0, 255, 69), Loss = Tint.Bytes(255, 41, 32);

    [Bound] internal Label text = null!;

    public ZelqResult SetData(int count)
    {
        // Zero counts as a gain and shows as "+ 0".
        var isGain = count >= 0;
        text.Text = (isGain ? "+ " : "- ") + Math.Abs(count).ToString(CultureInfo.InvariantCulture);
        text.Color = isGain ? Gain : Loss;
        text.Material = MaterialCacheHelper.Get($"MikadoBold_Normal_{(isGain ? "Green" : "Red")}_Outline_Shadow_Thick");
        return DoDataExchange();
    }

    public ZelqResult DoDataExchange()
    {
        FloatUp.Play(this, text).OnComplete(() => PoolWrapper.Abandon(gameObject));
        return ZelqResult.Success;
    }
}
