using Orbolo.Bench;

// Prints the speed figures, one a line: "name: value unit". With the name of one of the subjects below it only measures that.
// With "why" as the last word, "late" and "openings" also tell what their slow frames were made of.
// With "play MINUTES" it only plays, for as long as that; with "late DAYS" it times every frame of a late player with all events.
// "first-calls FILE" writes what the game prepares beside its first page: src/Game/App/first-calls.txt.
// "lobby-pictures FILE" writes the names of the pictures that the lobby draws: content/lobby-pictures.txt.
if (args is [.., "why"])
{
    FrameCauses.Asked = new();
    AppDomain.CurrentDomain.ProcessExit += static (_, _) => FrameCauses.Asked.Print();
    args = args[..^1];
}
if (args is ["play", var minutes])
{
    PlayFigures.Print(int.Parse(minutes));
    return;
}
if (args is ["opening", var popup])
{
    new OpeningFigures().Print(popup);
    return;
}
Measure.PrintSort();
if (args is ["late", var days])
{
    LatePlayerFigures.Print(int.Parse(days));
    return;
}
if (args is ["first-calls", var calls])
{
    FirstCalls.Write(calls);
    return;
}
if (args is ["lobby-pictures", var list])
{
    LobbyPictures.Write(list);
    return;
}
Dictionary<string, Action> subjects = new()
{
    ["album"] = AlbumFigures.Print,
    ["analytics"] = AnalyticsFigures.Print,
    ["chat"] = ChatFigures.Print,
    ["contests"] = ContestFigures.Print,
    ["editor"] = EditorFigures.Print,
    ["garbage"] = GarbageFigures.Print,
    ["merge"] = MergeFigures.Print,
    ["minigames"] = () => new MinigameFigures().Print(),
    ["openings"] = OpeningFigures.Print,
    ["popups"] = LevelPopupFigures.Print,
    ["profile"] = ProfileFigures.Print,
    ["pulse"] = PulseFigures.Print,
    ["rivals"] = RivalFigures.Print,
    ["seasons"] = SeasonFigures.Print,
    ["server"] = ServerFigures.Print,
    ["start"] = StartFigure.Print,
    ["store"] = () => new StoreFigures().Print(),
};
if (args is [var subject] && subjects.TryGetValue(subject, out var print))
{
    print();
    return;
}
DrawingFigures.Print();
CoreFigures.Print();
TextFigures.Print();
ListFigures.Print();
MotionFigures.Print();
PictureFigures.Print();
StartFigure.Print();
ServerFigures.Print();
PoolFigures.Print();
BoardFigures.Print();
PuzzleFigures.Print();
LevelFigures.Print();
PopupFigures.Print();
LevelPopupFigures.Print();
OpeningFigures.Print();
MergeFigures.Print();
SeasonFigures.Print();
AlbumFigures.Print();
PulseFigures.Print();
RivalFigures.Print();
ContestFigures.Print();
ProfileFigures.Print();
ChatFigures.Print();
PlayFigures.Print(minutes: 3);
AnalyticsFigures.Print();
