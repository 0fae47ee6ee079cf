using CheatPad;

namespace Orbolo;

/// <summary>The tools that a word on the command line starts in place of the first page.</summary>
public static class SolverTools
{
    public static void RegisterHandlers()
    {
        EnvironmentArgumentHelper.AddHandler(new EditorStart());
        EnvironmentArgumentHelper.AddHandler(new UnattendedStart());
        EnvironmentArgumentHelper.AddHandler(new SettingsFileStart());
        EnvironmentArgumentHelper.AddHandler(new RemoteStart());
    }

    /// <summary>Makes up for the steps that the loading leaves out when a tool takes over.</summary>
    static void PrepareGame()
    {
        DataSetHelper.SetPrefix(DataSetManager.GetPostfix());
        BootEventInitializer.Run();
    }

    sealed class EditorStart : LevelEditorEnvironmentArgumentHandler
    {
        public override void Activate(Dictionary<string, string> arguments)
        {
            PrepareGame();
            Scene.ChangeTo(Scene.EditSceneName);
        }
    }

    /// <summary>The game's handler is made only when the number of levels is known, so the run is made then too.</summary>
    sealed class UnattendedStart : IEnvironmentArgumentHandler
    {
        static PellorySolverEnvironmentArgumentHandler NewRun() =>
            new(SheetDataWrapper.ResultHeader, SolverManager.Instance.GetSolverHandler()!, SolverPlay.UnattendedSpeed);

        public bool IsValidArgument(Dictionary<string, string> arguments) => NewRun().IsValidArgument(arguments);

        public void Activate(Dictionary<string, string> arguments)
        {
            PrepareGame();
            NewRun().Activate(arguments);
        }
    }

    /// <summary>
    /// The lobby starts the remote solver. This goes straight there, also where a new player would first be asked and taught.
    /// </summary>
    sealed class RemoteStart : IEnvironmentArgumentHandler
    {
        public bool IsValidArgument(Dictionary<string, string> arguments) => Define.IsMacOSStandalone;

        public void Activate(Dictionary<string, string> arguments)
        {
            PrepareGame();
            Scene.ChangeTo(Scene.LevelSceneName);
        }
    }

    sealed class SettingsFileStart : IEnvironmentArgumentHandler
    {
        public bool IsValidArgument(Dictionary<string, string> arguments) => arguments.ContainsKey("AutoSolver".ToLowerInvariant());

        public void Activate(Dictionary<string, string> arguments)
        {
            PrepareGame();
            Time.Scale = SolverPlay.UnattendedSpeed;
            SolverManager.Instance.SheetHeader = SheetDataWrapper.ResultHeader;
            SolverManager.SolverHandlerStopped += SolverRunner.HandleLevelComplete;
            SolverRunner.HandleSolverStart();
            if (!SolverRunner.IsRunning)
                GameLoop.Quit(1);
        }
    }
}
