/*
 * Defines what a cheat pad initializer supplies: a reference scale and a list of view creators.
 * The creators are empty classes under one marker interface, so only their type tells them apart.
 */
namespace Orbolo;

public interface ICheatPadViewCreator;

public interface ICheatPadInitializer
{
    Vector2 ReferenceScale { get; }
    List<ICheatPadViewCreator> CheatPadViewCreators { get; }
}

public sealed class TimeUtilityCreator : ICheatPadViewCreator;

public sealed class ServiceUnavailableCreator : ICheatPadViewCreator;

public sealed class ConsoleLogCheatCreator : ICheatPadViewCreator;

public sealed class CheatViewCreator : ICheatPadViewCreator;

public sealed class EasyCheatPadViewCreator : ICheatPadViewCreator;

public sealed class SolverViewCreator : ICheatPadViewCreator;

public sealed class PlayRecordViewCreator : ICheatPadViewCreator;
