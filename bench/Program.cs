/*
 * Reads the command line and runs the figures it names, or all the usual ones without a name. A
 * final "why" is taken off first and turns on the listening for causes. Subjects that need the
 * game's runtime settings are then started again in a process of their own, and the switch picks
 * the rest. It returns 0 on success and 2 with the usage for anything it can't read.
 */
using System.Globalization;
using Orbolo.Bench;

// WriteLine fills {0} and {1} with the names of the two tables, so a new subject shows up here by
// itself.
const string Usage = """
    Usage: bench [SUBJECT] [why]
      prints speed figures, one a line: "name: value unit". Without a subject, those of all of these:
      {0}
      Only by their names:
      {1}
           bench play MINUTES          only lets the robot play, for so long of the game's time
           bench late DAYS [why]       times every frame of a late player with all events
           bench first-calls FILE      writes what the game prepares beside its first page: src/Game/App/first-calls.txt
           bench lobby-pictures FILE   writes the names of the pictures that the lobby draws: content/lobby-pictures.txt
      "why" also tells what the slow frames of "play", "late" and "openings" were made of
    """;

(string Name, Action Print)[] usual =
[
    ("drawing", DrawingFigures.Print),
    ("core", CoreFigures.Print),
    ("text", TextFigures.Print),
    ("lists", ListFigures.Print),
    ("motion", MotionFigures.Print),
    ("pictures", PictureFigures.Print),
    ("start", StartFigure.Print),
    ("server", ServerFigures.Print),
    ("pools", PoolFigures.Print),
    ("board", BoardFigures.Print),
    ("puzzle", PuzzleFigures.Print),
    ("levels", LevelFigures.Print),
    ("popup", PopupFigures.Print),
    ("popups", LevelPopupFigures.Print),
    ("openings", OpeningFigures.Print),
    ("merge", MergeFigures.Print),
    ("seasons", SeasonFigures.Print),
    ("album", AlbumFigures.Print),
    ("pulse", PulseFigures.Print),
    ("rivals", RivalFigures.Print),
    ("contests", ContestFigures.Print),
    ("profile", ProfileFigures.Print),
    ("chat", ChatFigures.Print),
    ("play", static () => OwnProcess.Run("play", "3")),
    ("analytics", AnalyticsFigures.Print),
];
(string Name, Action Print)[] onRequest =
[
    ("attack", AttackFigures.Print),
    ("editor", EditorFigures.Print),
    ("garbage", GarbageFigures.Print),
    ("minigames", MinigameFigures.Print),
    ("store", StoreFigures.Print),
];

// Has to come before the patterns below, which count the arguments. OwnProcess.Run also looks at
// Asked, to pass "why" on to the new process.
if (args is [.., "why"])
{
    FrameCauses.Asked = new();
    AppDomain.CurrentDomain.ProcessExit += static (_, _) => FrameCauses.Asked.Print();
    args = args[..^1];
}
// Only a process with the game's settings goes on to the switch. Run throws if the other process
// fails, so 0 means that it succeeded.
if (args is ["play" or "late" or "opening", _] && !OwnProcess.IsLikeGame)
{
    OwnProcess.Run(args);
    return 0;
}
// A number that TryRead refuses, as in "play 0", matches no other case and ends at the usage.
// "play" alone is a name in the usual table, which starts three minutes.
switch (args)
{
    case []:
        Measure.PrintSort();
        foreach (var (_, print) in usual)
            print();
        return 0;
    case ["play", var text] when TryRead(text, out var minutes):
        PlayFigures.Print(minutes);
        return 0;
    case ["late", var text] when TryRead(text, out var days):
        Measure.PrintSort();
        LatePlayerFigures.Print(days);
        return 0;
    case ["opening", var popup]: // each first opening is measured in a process of its own
        OpeningFigures.Print(popup);
        return 0;
    case ["first-calls", var file]:
        FirstCalls.Write(file);
        return 0;
    case ["first-calls", var file, var player]: // each player has a process of his own
        FirstCalls.Add(file, player);
        return 0;
    case ["lobby-pictures", var file]:
        LobbyPictures.Write(file);
        return 0;
    // For an unknown name FirstOrDefault gives a tuple whose Print is null; the pattern then fails
    // and the usage is printed.
    case [var name] when usual.Concat(onRequest).FirstOrDefault(subject => subject.Name == name).Print is { } print:
        Measure.PrintSort();
        print();
        return 0;
    default:
        Console.Error.WriteLine(Usage, Names(usual), Names(onRequest));
        return 2;
}

// Takes whole numbers from 1: "30" is read, while "0", "-5" and "1.5" are refused.
static bool TryRead(string text, out int number) => int.TryParse(text, CultureInfo.InvariantCulture, out number) && number > 0;

// Puts 14 names in a row, so 25 names take rows of 14 and 11. The two spaces after the line break
// match the indent of {0} and {1} in the usage.
static string Names((string Name, Action Print)[] subjects) =>
    string.Join("\n  ", subjects.Select(static subject => subject.Name).Chunk(14).Select(static row => string.Join(' ', row)));
