/*
 * Runs the platform through a whole life: start, pause, return, quit and a start with a new
 * version. Whatever can listen, such as events, modules and ordered listeners, writes a word into
 * one shared list, and the tests compare that list with the expected order. Heard empties the list
 * when it reads it, so a check sees only what came since the one before. Start turns the frames
 * that the asynchronous start needs, so listeners must be in place before it is called.
 */
namespace Orbolo.Tests.Core;

/// <summary>The application from its start to its end, as the packages that hang on it hear it.</summary>
public class PlatformStartupTests : GameTest
{
    readonly List<string> heard = [];

    public PlatformStartupTests()
    {
        // Without a network the start has to get through on its own, and the tests don't depend on
        // a server.
        Reachability.Tell(NetworkKind.None);
        // The hooks run phase by phase in the order of their values, before a test adds its
        // listeners.
        foreach (var phase in Enum.GetValues<StartupPhase>())
            StartupHooks.Run(phase);
    }

    [Fact]
    public void Starts_in_six_steps_then_pauses_resumes_and_quits()
    {
        Platform.OnChangeConsentAgree += (type, isAgreed) => heard.Add($"consent {type} {isAgreed}");
        Platform.InitBAAS += () => heard.Add("back end");
        Module.AddModuleContext(new Context("store", heard));
        Profile.OnCompleteSetUserLv += () => heard.Add("profile");
        Platform.OnCompleteInitialize += part =>
        {
            // The last step moves the bar only as far as its listeners say.
            heard.Add("complete");
            part!.Report(1);
            return Task.CompletedTask;
        };
        Platform.OnEnterFromApplicationPause += () => heard.Add("entered");
        // The late listener is added first, so the expected order can only come from
        // callbackOrder: -5 is told before 32.
        ApplicationEventHelper.AddListener(new Listener("late", 32, heard));
        ApplicationEventHelper.AddListener(new Listener("early", -5, heard));
        var progress = new List<float>();

        Start(new ProgressReporter(progress.Add));

        Assert.Equal(["consent TOS_Agreed False", "back end", "store", "profile", "complete"], Heard());
        Assert.True(Platform.IsInitialized);
        // Equal to its own sorted copy means that the bar never goes back.
        Assert.Equal(progress.Order(), progress);
        Assert.Equal(1, progress[^1]);
        Assert.True(PlatformContext.Instance!.isFirstRun);

        GameLoop.TellPause(true);
        GameLoop.TellPause(false);
        // The platform hears of the return between the two listeners, so "entered" comes after
        // order -5 and before order 32.
        Assert.Equal(["early pause True", "late pause True", "early pause False", "entered", "late pause False"], Heard());

        // Back from a screen that the game has opened itself the player hasn't been away, and the next time he has.
        Platform.SetRecoverPoint("tillow");
        GameLoop.TellPause(true);
        GameLoop.TellPause(false);
        // The recover point swallows one return and is used up by it. This check also empties the
        // list, so the next one can't find an old word.
        Assert.DoesNotContain("entered", Heard());
        GameLoop.TellPause(false);
        Assert.Contains("entered", Heard());

        // The minute sets the end apart from the start, so the saved time fits only if it is
        // written on quitting. It is kept to the second, hence the tolerance.
        Clock.Advance(60);
        GameLoop.End();
        Assert.Equal(["early quit", "late quit"], Heard());
        Assert.Equal(Clock.UtcNow, PlayerPrefsUtil.GetDateTime("lastPlayed"), TimeSpan.FromSeconds(1));
    }

    [Fact]
    public void A_failing_step_holds_up_only_what_stands_behind_it_in_its_own_list()
    {
        // The first handler throws, so the second one of the same event is not reached, while the
        // steps that follow the event still run.
        Platform.OnChangeConsentAgree += (_, _) => throw new InvalidOperationException("no consent");
        Platform.OnChangeConsentAgree += (_, _) => heard.Add("unheard");
        Module.AddModuleContext(new Context("first", heard));
        // A context without a name throws when it is initialized. "first" has been heard by then
        // and "last" is skipped, but the start goes on to its completion.
        Module.AddModuleContext(new Context("", heard));
        Module.AddModuleContext(new Context("last", heard));
        Platform.OnCompleteInitialize += _ =>
        {
            heard.Add("complete");
            return Task.CompletedTask;
        };

        Start();

        Assert.Equal(["first", "complete"], Heard());
        Assert.True(Platform.IsInitialized);
        ExpectFailure("no consent");
    }

    [Fact]
    public void A_long_step_gives_the_next_one_a_new_frame()
    {
        var frames = new List<int>();
        // The steps share a frame as long as they stay within 0.02 seconds. Steps 0 and 1 run in
        // frame 0; step 1 takes 0.03, so step 2 has to wait for frame 1.
        var run = AsyncUtility.RunActions("test", 3, i =>
        {
            frames.Add(Time.Frame);
            if (i == 1)
                Clock.Advance(0.03);
            return Task.CompletedTask;
        }, 0.02f);
        Frame(3);

        Assert.Equal(ZelqConstants.Success, run.Result);
        Assert.Equal([0, 0, 1], frames);
    }

    [Fact]
    public void An_update_is_told_once_and_the_first_version_stays_known()
    {
        Start();
        Assert.False(Profile.IsVersionChanged);
        var id = Profile.UUID;
        var vid = Profile.VID;
        var first = Profile.InstallVersion;

        // The version is shared by the whole process, so it is put back in the finally block even
        // if a check fails.
        var before = AppInfo.Version;
        AppInfo.Version = "9.0.0";
        try
        {
            Restart();
            // The change is told during the start, so the ear has to exist before it, and after
            // Restart, which begins a new run.
            var ear = new GameObject("Ear").Add<VersionEar>();
            Start();
            Assert.Equal([(first, "9.0.0")], ear.Heard);
            Assert.Equal((id, vid, first), (Profile.UUID, Profile.VID, Profile.InstallVersion));

            // By now 9.0.0 is the known version, so the next run sees no change.
            Restart();
            Assert.False(Profile.IsVersionChanged);
        }
        finally { AppInfo.Version = before; }
    }

    void Start(IProgress<float>? progress = null)
    {
        // The start goes on only as frames pass, so they are turned until it has ended, 100 at
        // most.
        var start = Platform.InitAsync(progress);
        for (var i = 0; i < 100 && !start.IsCompleted; i++)
            Frame();
        Assert.Equal(ZelqConstants.Success, start.Result);
    }

    string[] Heard()
    {
        string[] since = [.. heard];
        heard.Clear();
        return since;
    }

    sealed class Context(string name, List<string> heard) : IModuleContext
    {
        /// <summary>
        /// The exception comes before Add is called, so a failing context leaves no word in the
        /// list.
        /// </summary>
        public void Initialize() => heard.Add(name is "" ? throw new InvalidOperationException("no module") : name);
    }

    sealed class Listener(string name, int order, List<string> heard) : IApplicationEventListener
    {
        public int callbackOrder => order;
        public void HandleAppFocus(bool focused) => heard.Add($"{name} focus {focused}");
        public void HandleAppPause(bool paused) => heard.Add($"{name} pause {paused}");
        public void HandleAppQuit() => heard.Add($"{name} quit");
    }

    sealed class VersionEar : Component
    {
        public readonly List<(string, string)> Heard = [];

        public void OnAppVersionChanged((string, string) versions) => Heard.Add(versions);
    }
}
