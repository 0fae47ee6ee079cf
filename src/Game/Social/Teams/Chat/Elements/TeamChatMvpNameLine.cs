/*
 * Writes a name and a score into two labels of one row, decorates the name, and scales both by the
 * same factor so that they fit.
 */
namespace Orbolo;

/// <summary>A name and a score side by side, as large as their line allows.</summary>
public static class TeamChatMvpNameLine
{
    public const float ScoreScale = .9f;

    /// <summary>A name that two members bear has no decoration.</summary>
    public static void Draw(Label nameText, Label scoreText, string userName, string score) =>
        Draw(nameText, scoreText, userName, score,
            TeamKit.Service.TeamData.TryGetOnlyMemberNamed(userName, out var member) ? member.GetNameDeco() : default);

    public static void Draw(Label nameText, Label scoreText, string userName, string score, ProfileManager.NameDecoType nameDeco)
    {
        nameText.Text = userName;
        scoreText.Text = string.IsNullOrEmpty(score) ? "" : LocalizedStringFormatter.Format("(score {0})", score);
        nameText.Decorate(nameDeco);
        FitSizes(nameText, scoreText);
    }

    public static void FitSizes(Label nameText, Label scoreText)
    {
        var max = nameText.FontSizeMax;
        SetSize(max);
        // The labels must lie directly in the row, whose width less the spacing is what they
        // share.
        var line = (RectTransform)nameText.transform.Parent!;
        var width = line.Size.X - (line.Get<RowLayout>().Live()?.Spacing ?? 0);
        var name = nameText.SizeFor(nameText.Text);
        var score = scoreText.SizeFor(scoreText.Text);
        // Measured at the largest size, then scaled: 430 of room for texts 600 wide gives .72, so
        // 34 becomes about 24. The lower bound of 1 avoids dividing by zero for empty texts.
        var fit = Math.Min(width / Math.Max(name.X + score.X, 1), nameText.Rect.Size.Y / Math.Max(Math.Max(name.Y, score.Y), 1));
        SetSize(Math.Clamp(max * fit, nameText.FontSizeMin, max));

        void SetSize(float size) => (nameText.FontSize, scoreText.FontSize) = (size, size * ScoreScale);
    }

    public static void Clear(Label nameText) => nameText.Undecorate();
}
