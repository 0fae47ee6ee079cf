namespace Orbolo.Journeys;

/// <summary>What lies outside the game on a journey: it notes what was asked and opened.</summary>
public sealed class OutsideWorld : IOutside
{
    public List<Question> Questions { get; } = [];

    public List<string> Pages { get; } = [];

    public List<string> Announced { get; } = [];

    public string? Copied { get; private set; }

    /// <summary>What the player says to an alert of the device; its first button unless set.</summary>
    public Func<Question, Answer> Answers { get; set; } = static _ => new(0);

    /// <summary>The player reads the question first, while the game goes on behind it.</summary>
    public bool AnswersLater { get; set; }

    public async Task<Answer> Ask(Question question)
    {
        Questions.Add(question);
        if (AnswersLater)
            await Wait.NextFrame();
        return Answers(question);
    }

    public void OpenUrl(string url) => Pages.Add(url);

    public void Announce(string title, string text) => Announced.Add(text);

    public void CopyText(string text) => Copied = text;
}
