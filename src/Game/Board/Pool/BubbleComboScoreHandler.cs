namespace Orbolo;

/// <summary>A word of praise over the board.</summary>
public class BubbleComboScoreHandler : Component
{
    [Bound] internal Label text = null!;

    [Template("BubbleComboScore")]
    static GameObject Build()
    {
        var word = GameObject.Rect("BubbleComboScore");
        word.Add<BubbleComboScoreHandler>().text = word.transform.Text("text", 72, Tint.Hex(0x9A4C00));
        return word;
    }

    /// <param name="message">The key of the word.</param>
    public ZelqResult SetData(string message)
    {
        RtlTextHelper.SetText(text, LocalizationHelper.GetString(message), farsi: false, fixTags: true, preserveNumbers: true);
        return DoDataExchange();
    }

    public ZelqResult DoDataExchange()
    {
        text.Color = Tint.White;
        transform.LocalScale = new(0.5f);
        Tween.Sequence()
            .Insert(0, Tween.Scale(this, 1.2f, 0.15f).Ease(Ease.OutBack))
            .Insert(0.15f, Tween.Scale(this, 1, 0.15f))
            .Insert(0.3f, Tween.Move(this, transform.Position + new Vector3(0, 0.5f, -3), 0.3f))
            .Insert(0.3f, Tween.Color(text, Tint.White with { A = 0 }, 0.3f))
            .LinkTo(this)
            .OnComplete(() => PoolWrapper.Abandon(gameObject));
        return ZelqResult.Success;
    }
}
