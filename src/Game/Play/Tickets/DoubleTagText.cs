/*
 * Shows a count divided by its multiplier, then restores the full count when a tag lands on it.
 * SetData stores the count and format and writes the smaller number; StartJumpAnimation then
 * writes the stored one, so SetData has to come first.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>A count that first shows without its multiplier; then a tag jumps onto it and makes it whole.</summary>
public class DoubleTagText : Component
{
    [Bound] internal Label targetText = null!;
    [Bound] internal Image tagImage = null!;
    [Bound] internal Particles arrivalEffect = null!;
    internal Tint AppliedColor = Tint.Bytes(126, 202, 255);

    string? textFormatter;
    int originalCount;
    Tint? originalColor;

    public ZelqResult SetData(int count, int multiplier, string? format = null)
    {
        // The colour is remembered at the first call, so a reused text loses the AppliedColor that
        // an earlier jump left on it.
        targetText.Color = originalColor ??= targetText.Color;
        textFormatter = format;
        originalCount = count;
        if (multiplier < 2)
            tagImage.Shown(false);
        // A multiplier of 0 or less divides by 1. The division drops the remainder: 31 with x3
        // shows 10, and the jump later writes 31.
        Write(count / Math.Max(multiplier, 1));
        return ZelqResult.Success;
    }

    /// <summary>A cancelled jump leaves the divided count.</summary>
    public Task<ZelqResult> StartJumpAnimation(string? groupId, bool startFromLeft, CancellationToken token) => Quietly.Run(async () =>
    {
        var tag = tagImage.Shown(true).transform;
        var place = tag.LocalPosition;
        var scale = tag.LocalScale;
        arrivalEffect.Shown(false);
        // Mirrors the start across the text: with the text at 10 and the tag at 60, it starts at 2
        // * 10 - 60 = -40.
        if (startFromLeft)
            tag.LocalPosition = place with { X = 2 * tag.Parent!.ToLocal(targetText.transform.Position).X - place.X };
        try
        {
            var middle = targetText.transform.ToWorld(new(targetText.Rect.Rect.Centre, 0));
            await tag.DoubleTagPuddingJump(middle, scaleFromZero: true).ApplyGroupSpeed(groupId).Await(token);
        }
        finally
        {
            // Runs after a cancelled jump too, so the tag is hidden and back in its place and size
            // for the next one.
            if (this != null)
            {
                tag.Shown(false).LocalPosition = place;
                tag.LocalScale = scale;
            }
        }
        if (this == null)
            return;
        arrivalEffect.Shown(true).Play();
        Write(originalCount);
        targetText.Color = AppliedColor;
    });

    void Write(int count) =>
        targetText.Text = string.Format(CultureInfo.InvariantCulture, string.IsNullOrEmpty(textFormatter) ? "{0}" : textFormatter, count);
}
