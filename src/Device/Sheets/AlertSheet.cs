using System.Globalization;

namespace Orbolo.Device;

/// <summary>A message with buttons, and with links or a field for a number or a date if wished.</summary>
sealed class AlertSheet : Sheet
{
    TextField? field;

    protected override void Build()
    {
        AddTitleAndMessage();
        foreach (var (text, url) in Question.Links)
            AddLink(text, url);
        if (Question.Kind == QuestionKind.Number)
            field = AddField(SheetTexts.Get("Number"), 10);
        if (Question.Kind == QuestionKind.Date)
        {
            field = AddField(SheetTexts.Get("Year-month-day"), 10);
            field.Text = "2000-01-31";
        }
        AddButtons();
    }

    void AddLink(string text, string url)
    {
        var row = Stack(Card.Box(Flat.Mint, 20), 64);
        row.Write(text, 26, Flat.Link, TextAlign.Left).Shrinking().Rect.Stretch(24, 4, 24, 4);
        AsButton(row, text, () => Outside.World?.OpenUrl(url));
        Filled -= Gap / 2;
    }

    /// <summary>An entry that is no number or date keeps the question open.</summary>
    protected override void Press(int button)
    {
        var number = 0;
        DateOnly date = default;
        if (Question.Kind == QuestionKind.Number && !int.TryParse(field!.Text, CultureInfo.InvariantCulture, out number))
            return;
        if (Question.Kind == QuestionKind.Date && !DateOnly.TryParse(field!.Text, CultureInfo.InvariantCulture, out date))
            return;
        End(new(button, number, date));
    }

    /// <summary>A notice with links has to be acknowledged.</summary>
    protected override void Back()
    {
        if (Question.Links.Length == 0)
            base.Back();
    }
}
