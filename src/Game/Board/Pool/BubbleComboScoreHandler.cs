namespace Orbolo;

/// <summary>A word of praise over the board.</summary>
public class BubbleComboScoreHandler : Component
{
    /// <summary>From the middle of the field to its side, less what the word's outline and its swing need.</summary>
    const float FieldReach = 5.3f;

    /// <summary>A word lower than this would lie over the launcher and the boosters.</summary>
    const float LowestPlace = -3.9f;

    const float LargestScale = 1.2f;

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
        KeepInField();
        transform.LocalScale = new(0.5f);
        Tween.Sequence()
            .Insert(0, Tween.Scale(this, LargestScale, 0.15f).Ease(Ease.OutBack))
            .Insert(0.15f, Tween.Scale(this, 1, 0.15f))
            .Insert(0.3f, Tween.Move(this, transform.Position + new Vector3(0, 0.5f, -3), 0.3f))
            .Insert(0.3f, Tween.Color(text, Tint.White with { A = 0 }, 0.3f))
            .LinkTo(this)
            .OnComplete(() => PoolWrapper.Abandon(gameObject));
        return ZelqResult.Success;
    }

    /// <summary>The word stands where bubbles fell, and that can be at the very side or foot.</summary>
    [NonTryCatchable]
    void KeepInField()
    {
        var reach = Math.Max(0, FieldReach - text.PreferredWidth / Sprite.LayoutUnitsPerWorldUnit * LargestScale / 2);
        var place = transform.Position;
        transform.Position = place with { X = Math.Clamp(place.X, -reach, reach), Y = Math.Max(place.Y, LowestPlace) };
    }
}
