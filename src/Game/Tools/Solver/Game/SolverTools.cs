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
    }

    /// <summary>Makes up for the steps that the loading leaves out when a tool takes over.</summary>
    static void PrepareGame()
    {
        DataSetHelper.SetPrefix(DataSetManager.GetPostfix());
        BootEventInitializer.Run();
    }

    sealed class EditorStart : LevelEditorEnvironmentArgumentHandler
    {
        public override int Activate(Dictionary<string, string> arguments)
        {
            PrepareGame();
            return Scene.ChangeTo(Scene.EditSceneName).HasError() ? ZelqConstants.Fail : ZelqConstants.Success;
        }
    }

    /// <summary>The game's handler is made only when the number of levels is known, so the run is made then too.</summary>
    sealed class UnattendedStart : IEnvironmentArgumentHandler
    {
        static PellorySolverEnvironmentArgumentHandler NewRun() =>
            new(SheetDataWrapper.ResultHeader, SolverManager.Instance.GetSolverHandler()!, SolverPlay.UnattendedSpeed);

        public bool IsValidArgument(Dictionary<string, string> arguments) => NewRun().IsValidArgument(arguments);

        public int Activate(Dictionary<string, string> arguments)
        {
            PrepareGame();
            return NewRun().Activate(arguments);
        }
    }

    sealed class SettingsFileStart : IEnvironmentArgumentHandler
    {
        public bool IsValidArgument(Dictionary<string, string> arguments) => arguments.ContainsKey("AutoSolver".ToLowerInvariant());

        public int Activate(Dictionary<string, string> arguments)
        {
            PrepareGame();
            Time.Scale = SolverPlay.UnattendedSpeed;
            SolverManager.Instance.SheetHeader = SheetDataWrapper.ResultHeader;
            SolverManager.SolverHandlerStopped += SolverRunner.HandleLevelComplete;
            SolverRunner.HandleSolverStart();
            if (SolverRunner.IsRunning)
                return ZelqConstants.Success;
            GameLoop.Quit(1);
            return ZelqConstants.Fail;
        }
    }
}
