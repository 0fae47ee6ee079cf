/*
 * Describes the pad's tabs as pairs of a caption and a template name. CheatPadObject reads an
 * initializer's creators on its first opening and makes a tab and a view from each one. The
 * default initializer offers three; other creators can come from another initializer or be added
 * singly.
 */
namespace ZelqModule.CheatPad;

/// <summary>A tab of the pad.</summary>
public interface ICheatPadViewCreator
{
    string GetTabTitle();

    string GetTemplateName();
}

/// <summary>The tabs of the pad, and the size that always fits its canvas.</summary>
public interface ICheatPadInitializer
{
    List<ICheatPadViewCreator> CheatPadViewCreators { get; }

    Vector2 ReferenceScale { get; }
}

public sealed class DefaultCheatPadInitializer : ICheatPadInitializer
{
    /// <summary>
    /// Builds a new list at each read, so changing a returned list has no effect on the next.
    /// </summary>
    public List<ICheatPadViewCreator> CheatPadViewCreators =>
        [new CheatViewCreator(), new SolverViewCreator(), new PlayRecordViewCreator()];

    public Vector2 ReferenceScale { get; } = new(720, 720);
}

public abstract class CheatPadViewCreator(string title, string template) : ICheatPadViewCreator
{
    public string GetTabTitle() => title;

    public string GetTemplateName() => template;
}

public sealed class TimeUtilityCreator() : CheatPadViewCreator("Time Utility", "TimeUtilityCheatView");

public sealed class ServiceUnavailableCreator() : CheatPadViewCreator("503 Maintenance", "ServiceUnavailableCheatView");

public sealed class CheatViewCreator() : CheatPadViewCreator("Cheat", "CheatView");

/// <summary>
/// Shares its caption with CheatViewCreator; only the template differs.
/// </summary>
public sealed class EasyCheatPadViewCreator() : CheatPadViewCreator("Cheat", "EasyCheatView");

public sealed class SolverViewCreator() : CheatPadViewCreator("Solver", "SolverView");

public sealed class PlayRecordViewCreator() : CheatPadViewCreator("PlayRecord", "PlayRecordView");
