/*
 * Plays haptics on a fake device that notes the length of every pulse in a list. The constructor
 * puts the device in place and Dispose takes it away. Frames are run where a pulse may come late
 * or the last one has to pass.
 */
namespace Orbolo.Tests;

public class HapticHelperTests : GameTest
{
    readonly List<float> pulses = [];

    /// <summary>A gamepad that comes while the game runs.</summary>
    public HapticHelperTests()
    {
        Assert.False(HapticHelper.IsAvailable);
        Haptics.Device = (_, _, seconds) => pulses.Add(seconds);
    }

    public override void Dispose()
    {
        // The device is static, so it would otherwise go on writing to this list in later tests.
        Haptics.Device = null;
        base.Dispose();
    }

    [Fact]
    public void Only_a_stronger_pulse_follows_at_once()
    {
        Assert.True(HapticHelper.TryPlayHaptic(HapticType.Light));
        Assert.False(HapticHelper.TryPlayHaptic(HapticType.Light));
        Assert.True(HapticHelper.TryPlayHaptic(HapticType.Heavy));
        // Heavy has just played, so the weaker Medium is refused until some frames have passed.
        Assert.False(HapticHelper.TryPlayHaptic(HapticType.Medium));
        Assert.False(HapticHelper.TryPlayHaptic(HapticType.None));

        Frame(3);
        Assert.True(HapticHelper.TryPlayHaptic(HapticType.Light));
        Assert.Equal([0.04f, 0.08f, 0.04f], pulses);
    }

    [Fact]
    public void The_player_can_switch_it_off()
    {
        PlayerInfo.EnableHaptic = false;
        Assert.False(HapticHelper.TryPlayHaptic(HapticType.Heavy));
        HapticHelper.PlayErrorHaptic();
        Frame(10);
        Assert.Empty(pulses);
    }

    [Fact]
    public void An_error_buzzes_twice()
    {
        HapticHelper.PlayErrorHaptic();
        Frame(10);
        Assert.Equal([0.05f, 0.05f], pulses);
    }
}
