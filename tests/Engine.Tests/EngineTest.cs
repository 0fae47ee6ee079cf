namespace Orbolo.Tests;

/// <summary>An engine of its own for each test: an empty folder, a clock that moves with the frames, and a fixed seed.</summary>
public abstract class EngineTest : IDisposable
{
    readonly List<string> failures = [];

    protected readonly StepClock Clock = new(new DateTime(2026, 3, 1, 12, 0, 0));
    protected readonly string Folder = Directory.CreateTempSubdirectory("orbolo-test-").FullName;

    /// <summary>Where the content comes from; the test's own folder unless it says otherwise.</summary>
    protected virtual string Content => Folder;

    protected virtual bool IsDeveloperBuild => false;

    protected EngineTest() => Begin();

    protected void Begin()
    {
        EngineLog.Output = null;
        GameLoop.Begin(new EngineSettings
        {
            DataFolder = Folder,
            ContentFolder = Content,
            Clock = Clock,
            Seed = 1,
            IsDeveloperBuild = IsDeveloperBuild,
        });
        SceneTree.Begin("Test");
        EngineLog.Received += (level, message, _) => { if (level >= LogKind.Error) Failed(message); };
    }

    protected void Frame(int count = 1, float seconds = 1f / 60)
    {
        for (var i = 0; i < count; i++)
        {
            Clock.Advance(seconds);
            GameLoop.Frame(seconds);
        }
    }

    /// <summary>A failure that the test ends with, unless it says that it expects it.</summary>
    protected virtual void Failed(string message)
    {
        lock (failures)
            failures.Add(message);
    }

    /// <summary>Says that a failure in the log is what the test wants.</summary>
    protected void ExpectFailure(string part)
    {
        Assert.Contains(failures, message => message.Contains(part));
        failures.Clear();
    }

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        Preferences.SaveNow();
        Workers.Finish(); // or they would bring the folder back
        DeleteFolder();
        Assert.True(failures.Count == 0, string.Join(Environment.NewLine, failures));
    }

    /// <summary>A worker that was still writing a file may put it there while the folder goes.</summary>
    void DeleteFolder()
    {
        for (var left = 50; ; left--)
        {
            try
            {
                Directory.Delete(Folder, recursive: true);
                return;
            }
            catch (IOException) when (left > 0)
            {
                Thread.Sleep(20);
            }
        }
    }
}
