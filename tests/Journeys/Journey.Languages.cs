namespace Orbolo.Journeys;

// Whether the screens on the way have room for every language.
partial class Journey
{
    /// <summary>
    /// With it, every English journey writes a file of this name and its process number: the translations that don't fit the
    /// screens on its way.
    /// </summary>
    const string MisfitVariable = "ORBOLO_MISFITS";

    static readonly string? misfitFile = Environment.GetEnvironmentVariable(MisfitVariable);
    static TextFit? textFit;

    /// <summary>The language of a player for whom none is named. The tests take it from the variable ORBOLO_LANGUAGE.</summary>
    internal static string UsualLanguage { get; set; } = Environment.GetEnvironmentVariable("ORBOLO_LANGUAGE") ?? "en-US";

    /// <summary>An English text in the player's language; any other words as they are.</summary>
    protected static string Translated(string words) => IsEnglish ? words : (textFit ??= new()).Translate(words);

    static bool IsEnglish => DeviceInfo.Language == SystemLanguage.English;

    /// <summary>Fails the journey for a sentence that the game knows in the player's language, and shows in English.</summary>
    void LookForEnglish()
    {
        const int Frames = 20;
        if (IsEnglish || Time.Frame % Frames != 0)
            return;
        textFit ??= new();
        foreach (var label in Active<Label>().Where(static label => IsVisible(label) && textFit.IsLeftEnglish(label.Text)))
            Note(LogKind.Error, $"\"{label.Text}\" is shown in English ({label.transform.GetFullPath()})");
    }

    void TryLanguages()
    {
        if (misfitFile is null || !IsEnglish || Player.IsDeveloper)
            return;
        textFit ??= new();
        if (textFit.Try(Active<Label>().Where(IsVisible)) is [_, ..] misfits)
            File.AppendAllLines($"{misfitFile}.{Environment.ProcessId}", misfits.Select(static misfit => misfit.ToString()));
    }
}
