using System.Globalization;

namespace Orbolo;

/// <summary>Shows how many of something the player has. What he gains flies to it, and what he spends flies from it.</summary>
public abstract partial class BaseStatusBarHandler : CustomUIBehaviour
{
    protected const string CoinSoundName = "common_getcoin";
    protected const string ItemSoundName = "common_getitem";
    const float AnimateTextSeconds = .5f;

    /// <summary>Where rewards fly to, and what flies.</summary>
    [Bound] internal Transform iconTf = null!;
    [Bound] internal Label countText = null!;

    /// <summary>For screens that lay themselves out around the bar.</summary>
    [Bound] internal RectTransform barRectTransform = null!;

    /// <summary>What the bar shows, by its name in the wallet.</summary>
    public virtual string? ItemId { get; set; }

    public RectTransform BarRectTransform => barRectTransform;

    /// <summary>Heard when something arrives.</summary>
    protected abstract string SoundName { get; }

    public Transform GetIconTransform() => iconTf;

    public Label GetCountText() => countText;

    public void SetCountText(int count) => countText.Text = count.ToString("N0", CultureInfo.InvariantCulture);

    /// <summary>Counts up or down to a value.</summary>
    public ZelqResult AnimateText(int endValue)
    {
        CountTo(endValue);
        return ZelqResult.Success;
    }

    Tween CountTo(int endValue) => Tween.Count(ShownCount, endValue, AnimateTextSeconds, SetCountText).LinkTo(this);

    /// <summary>The number on the bar; 0 while there is none.</summary>
    protected int ShownCount => int.TryParse(
        countText.Text, NumberStyles.Integer | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var shown) ? shown : 0;
}
