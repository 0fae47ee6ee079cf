namespace Orbolo;

/// <summary>The tabs of the developers' cheat pad, in testing builds.</summary>
public class CustomCheatPadInitializer : ICheatPadInitializer
{
    public Vector2 ReferenceScale => new(720, 720);

    public List<ICheatPadViewCreator> CheatPadViewCreators =>
    [
        new TimeUtilityCreator(),
        new ServiceUnavailableCreator(),
        new ConsoleLogCheatCreator(),
        new CheatViewCreator(),
        new EasyCheatPadViewCreator(),
        new SolverViewCreator(),
        new PlayRecordViewCreator(),
    ];
}
