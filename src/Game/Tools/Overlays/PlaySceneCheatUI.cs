namespace Orbolo;

/// <summary>The cheat bar of the play page: where the level lies, and buttons that end it or charge its boosters.</summary>
public class PlaySceneCheatUI : Component
{
    [Bound] internal Label levelText = null!;

    /// <summary>The level that the text tells of; the solver plays many on one page.</summary>
    int shownLevel;

    static PlaySceneHandler? Page => (Scene.CurrentScene() as PlaySceneHandler).Live();

    protected override void OnCreate() => gameObject.SetActive(CommonCheatElement.IsPlaySceneCheatUIEnabled);

    protected override void OnUpdate()
    {
        if (Page.Live()?.currentlevel?.levelNumber is not { } number || number == shownLevel)
            return;
        shownLevel = number;
        levelText.Text = $"lv{number} (ep{Director.GetEpisodeNumber(number)} lv{Director.GetRelativeLevel(number)})";
    }

    public void OnClickClear() => Page.Live()?.CheatClear();

    public void OnClickFail() => Page.Live()?.CheatFail().Forget();

    public void OnClickBombChange() => Page.Live()?.CheatBombCharge();

    public void OnClickBeamChange() => Page.Live()?.CheatBeamCharge();

    /// <summary>A player's build gets nothing.</summary>
    internal static void Build(Component bars)
    {
        if (!Define.IsCheatBuild)
            return;
        var gate = bars.Rect("Cheats", 150, 240).At(85, -120, ChildAlign.MiddleLeft).Add<CheatOnOffHandler>();
        var root = gate.Rect("Root").Fill();
        gate.cheatRoot = root.gameObject;
        var column = root.FlatBox(Pal.LagoonDark with { A = .8f }).Fill().AsColumn(padding: 6, spacing: 6);
        var bar = column.Add<PlaySceneCheatUI>();
        bar.levelText = column.FlatText("", Flat.SmallSize, Pal.White).Aligned(TextAlign.Centre);
        column.FlatButton("Clear").OnClick(bar.OnClickClear);
        column.FlatButton("Fail").OnClick(bar.OnClickFail);
        column.FlatButton("Bomb").OnClick(bar.OnClickBombChange);
        column.FlatButton("Beam").OnClick(bar.OnClickBeamChange);
    }
}

/// <summary>Shows cheat controls only to who may cheat.</summary>
public class CheatOnOffHandler : Component
{
    [Bound] internal GameObject cheatRoot = null!;

    protected override void OnCreate() => cheatRoot.SetActive(Define.IsEngineEditor || !Define.IsBuild || Profile.IsEnableCheat);
}
