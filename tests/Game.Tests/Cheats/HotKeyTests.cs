/*
 * Plays key presses to HotKeyHelper frame by frame and passes launch arguments to
 * EnvironmentArgumentHelper, then reads what the receiving objects wrote down. Declaring adds a
 * letter to Calls whenever one of its bindings runs, so an expected string tells which ran and how
 * often. Tool keeps the value that it was activated with, or null if it never was.
 */
using ZelqModule.CheatPad;
using ZelqModule.HotKeyView;

namespace Orbolo.Tests;

public class HotKeyTests : GameTest
{
    /// <param name="keys">One change a frame: + presses, - releases, a dot waits.</param>
    [Theory]
    [InlineData("+A", "a")]
    [InlineData("+Shift +A -A -Shift", "A")] // the longer combination wins, and its modifier doesn't run alone
    [InlineData("+Shift . .", "")]
    [InlineData("+Shift -Shift", "s")]
    [InlineData("+Shift +Z -Z -Shift", "")]
    [InlineData("+B . . -B .", "bb")]
    public void Keys_run_what_they_declare(string keys, string expected)
    {
        HotKeyHelper.Initialize();
        var owner = new Declaring();
        HotKeyHelper.AddKeyBindings(owner);
        Play(keys);
        Assert.Equal(expected, owner.Calls);
        HotKeyHelper.RemoveKeyBindings(owner);
        // The first row leaves A held down, so it is released before it is pressed; otherwise +A
        // would be no new press and the check would prove nothing.
        Play("-A +A");
        Assert.Equal(expected, owner.Calls);
    }

    [Fact]
    public void Every_tool_that_accepts_the_arguments_takes_over()
    {
        var solver = new Tool("rungroup");
        var editor = new Tool("absent");
        EnvironmentArgumentHelper.AddHandler(editor);
        EnvironmentArgumentHelper.AddHandler(solver);
        Assert.False(EnvironmentArgumentHelper.HasValidHandler);
        // The later argument wins although its case differs, and what follows its second equals
        // sign is dropped, which leaves "Beta".
        EnvironmentArgumentHelper.ParseArguments(["rungroup=1", "RunGroup=Beta=c"]);
        EnvironmentArgumentHelper.ActivateHandler();
        Assert.Equal((true, "Beta", null), (EnvironmentArgumentHelper.HasValidHandler, solver.Value, editor.Value));
    }

    void Play(string keys)
    {
        // A dot matches neither branch and just lets a frame pass. Two spaces in a row would give
        // an empty change and throw at its first character.
        foreach (var change in keys.Split(' '))
        {
            if (change[0] == '+')
                InputQueue.KeyDown(Enum.Parse<KeyCode>(change[1..]));
            else if (change[0] == '-')
                InputQueue.KeyUp(Enum.Parse<KeyCode>(change[1..]));
            Frame();
        }
    }

    sealed class Declaring
    {
        public string Calls = "";

        [HotKey("alone", KeyCode.A)] public void Alone() => Calls += "a";
        [HotKey("shifted", KeyCode.A, KeyCode.Shift)] public void Shifted() => Calls += "A";
        [HotKey("modifier", KeyCode.Shift)] public void Modifier() => Calls += "s";
        [ContinuousHotKey("held", KeyCode.B)] public void Held() => Calls += "b";
    }

    sealed class Tool(string key) : IEnvironmentArgumentHandler
    {
        public string? Value;

        public bool IsValidArgument(Dictionary<string, string> arguments) => arguments.ContainsKey(key);

        /// <summary>
        /// Relies on IsValidArgument having accepted the same arguments, since a missing key throws
        /// here.
        /// </summary>
        public void Activate(Dictionary<string, string> arguments) => Value = arguments[key];
    }
}
