/*
 * Tests how the members of a cheat element become rows of controls, using the nested Sample as the
 * element. The constructor sets up a fresh panel for each test; the tests then work the controls
 * and compare them with Sample's properties, or with Preferences for the pad elements.
 */
using ZelqModule.CheatPad;

namespace Orbolo.Tests;

public class CheatItemTests : GameTest
{
    readonly Sample panel;

    public CheatItemTests()
    {
        var column = GameObject.Rect("Canvas").Add<Canvas>().FlatColumn().Off();
        column.Add<CheatAutoGenerateView>().itemsRoot = column.transform;
        panel = column.Add<Sample>();
        panel.Activate((int)CheatGroupValue.ShowAll);
        // NoEnum is an int under a dropdown attribute. That is reported while the rows are made,
        // and the property gets no row.
        ExpectFailure("Property NoEnum must be an enum type");
    }

    [Fact]
    public void Properties_come_first_and_setting_up_writes_nothing()
    {
        Assert.Equal(
            ["Absent", "Number", "Step", "Day", "CheatButtonsItem"], panel.transform.Children.Select(static row => row.gameObject.Name));
        Assert.Equal(Flat.Captioned("N/A", "Absent"), panel.GetInChildren<CheatTextItem>()!.label.Text);
        // Step holds 7 but its slider ends at 4. The slider shows 4 and the property keeps 7, so
        // building a row must not write back.
        Assert.Equal((4, 7), (panel.GetInChildren<Slider>()!.Value, panel.Step));
        panel.GetInChildren<FlatButton>()!.OnSubmit();
        panel.GetInChildren<Dropdown>()!.Choose(2);
        // The button raised Number from 5 to 6, and the third choice, index 2, is Tuesday because
        // DayOfWeek starts with Sunday at 0.
        Assert.Equal((6, DayOfWeek.Tuesday), (panel.Number, panel.Day));
    }

    [Theory]
    [InlineData(" 12 ", 12, " 12 ")]
    [InlineData("12a", 5, "5")]
    public void A_number_field_takes_numbers_only(string typed, int stored, string shown)
    {
        var field = panel.GetInChildren<TextField>()!;
        field.Text = typed;
        field.Ended.Raise(typed);
        Assert.Equal((stored, shown), (panel.Number, field.Text));
    }

    [Fact]
    public void A_row_reads_its_member_when_its_group_shows_it_again()
    {
        panel.GetInChildren<Slider>()!.Value = 2.5f;
        Assert.Equal(2, panel.Step);
        // Sample belongs to group 0x2. The mask 0x4 shares no bit with it and hides the panel; 0x6
        // does and shows it again.
        panel.Activate(0x4);
        Assert.False(panel.gameObject.ActiveSelf);
        panel.Step = 9;
        panel.Activate(0x6);
        // The 9 set meanwhile is read on showing and held to the slider's top, 4; without that
        // reading Step would still be 9.
        Assert.Equal(4, panel.Step);
    }

    [Fact]
    public void Pad_elements_load_when_made_and_store_when_asked()
    {
        Preferences.SetInt("switch", 5);
        var toggle = panel.PadToggle("Switch", "switch");
        var slider = panel.PadSlider("Factor", "factor", 0, 3, 1);
        slider.Value = .46f;
        // The stored 5 counts as on and is saved as 1 below. The slider turns .46 into .5, but
        // nothing is stored before Save.
        Assert.Equal((true, .5f, "x0.5"), (toggle.IsOn, slider.Value, slider.sliderText!.Text));
        Assert.False(Preferences.Has("factor"));
        toggle.Save();
        slider.Save();
        Assert.Equal((1, .5f), (Preferences.GetInt("switch"), Preferences.GetFloat("factor")));
    }

    sealed class Sample() : CheatElementBase("Sample", 0x2)
    {
        [CheatText] public string? Absent { get; set; }
        [CheatButton("Add")] public void Add() => Number++;
        [CheatIntInput("Number")] public int Number { get; set; } = 5;
        [CheatIntSlider("Step", 1, 4)] public int Step { get; set; } = 7;
        [CheatDropdown("No enum")] public int NoEnum { get; set; }
        [CheatDropdown("Day")] public DayOfWeek Day { get; set; }
    }
}
