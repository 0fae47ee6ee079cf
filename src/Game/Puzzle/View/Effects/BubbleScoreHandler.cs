/*
 * Animates a pooled score label in one of two ways. SetData picks colour and size by style and
 * runs a pop, rise and fade of half a second, while ShowQuestPoint only fades over one second.
 * Both set text, colour and scale anew, since the last use left the label transparent and scaled,
 * and both end in GiveBack.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>The style of a floating score.</summary>
public enum BubbleScoreUseType
{
    DEFAULT = 0,

    /// <summary>Of the bonus after a win.</summary>
    CLEAR = 1,

    /// <summary>Earned by an item.</summary>
    USEITEM = 2,
}

/// <summary>The number that floats up from a popped bubble. It goes back to its pool by itself.</summary>
public class BubbleScoreHandler : Component
{
    [Bound] internal Label text = null!;

    Tint scaleUpColor = Tint.White;
    Action? giveBack;

    public ZelqResult SetData(string message, BubbleScoreUseType scoreType)
    {
        text.Text = message;
        return scoreType switch
        {
            BubbleScoreUseType.DEFAULT => DoDataExchange(),
            BubbleScoreUseType.CLEAR or BubbleScoreUseType.USEITEM => DoDataExchangeIsDoubleUp(scoreType),
            _ => ZelqResult.Success,
        };
    }

    ZelqResult DoDataExchange()
    {
        text.Color = Tint.White;
        return ExecutionTweenAnimation(isScaleUp: false);
    }

    ZelqResult DoDataExchangeIsDoubleUp(BubbleScoreUseType type)
    {
        if (type == BubbleScoreUseType.CLEAR)
            text.Color = Tint.White;
        else if (type == BubbleScoreUseType.USEITEM)
        {
            // White stands for "not parsed yet": the first item score parses the yellow, and later
            // ones reuse it.
            if (scaleUpColor == Tint.White)
                scaleUpColor = ConvertHexaColor("#FFEA00");
            text.Color = scaleUpColor;
        }
        return ExecutionTweenAnimation(isScaleUp: true);
    }

    [FailureValue(Member = nameof(White))]
    internal static Tint ConvertHexaColor(string hexColor)
    {
        if (Tint.TryParse(hexColor, out var color))
            return color;
        EngineLog.Error("유효하지 않은 Hex 색상 코드입니다.");
        return White;
    }
    static readonly Tint White = Tint.White;

    ZelqResult ExecutionTweenAnimation(bool isScaleUp)
    {
        transform.LocalScale = new(0.4f);
        // Taken from the world position at this moment, so the label must be in place before
        // SetData is called.
        var rise = transform.Position + new Vector3(0, 0.3f, 0);
        // Scale goes from 0.4 to 0.96 at 0.15 s and 0.8 at 0.3 s; then the label rises by 0.3 and
        // fades until 0.5 s. The fade aims at transparent white, so a yellow score also pales on
        // its way out.
        var sequence = Tween.Sequence().LinkTo(this)
            .Insert(0, Tween.Scale(this, 0.96f, 0.15f).Ease(Ease.OutBack))
            .Insert(0.15f, Tween.Scale(this, 0.8f, 0.15f))
            .Insert(0.3f, Tween.Move(this, rise, 0.2f))
            .Insert(0.3f, Tween.Color(text, Tint.White with { A = 0 }, 0.2f));
        // Grows from 0.8 to 1.36 during the rise, ending at 0.45 s, before the fade does.
        if (isScaleUp)
            sequence.Insert(0.3f, Tween.Scale(this, 1.36f, 0.15f).Ease(Ease.OutBack));
        // The delegate is kept, so a reused label doesn't allocate a new one each time.
        sequence.OnComplete(giveBack ??= GiveBack);
        return ZelqResult.Success;
    }

    /// <summary>Points for a quest: they fade where they stand.</summary>
    /// <param name="format">With {0} for the points.</param>
    public ZelqResult ShowQuestPoint(int point, string format, Tint color)
    {
        text.Color = color;
        text.Text = string.Format(CultureInfo.InvariantCulture, format, point);
        transform.LocalScale = new(1.2f);
        Tween.Color(text, color with { A = 0 }, 1).OnComplete(giveBack ??= GiveBack);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void GiveBack() => PoolWrapper.Abandon(gameObject);
}
