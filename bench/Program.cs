using Orbolo.Bench;

// Prints the speed figures, one a line: "name: value unit". With "play MINUTES" it only plays, for as long as that;
// with "server" it only measures the back end, with "start" only the start, with "analytics" only the events,
// with "profile" only cloud save and profile, with "chat" only the team chat, with "editor" only the level editor.
// With "popups" it only measures the popups around a level, with "late DAYS" every frame of a late player with all events.
// With "merge" it only measures the merge board, with "store" only the store.
// With "album" it only measures the badge album, with "pulse" Ancient Pulse.
// With "seasons" it only measures the season pass, the quests, the dash, the collect event and the lucky box.
if (args is ["play", var minutes])
{
    PlayFigures.Print(int.Parse(minutes));
    return;
}
Measure.PrintSort();
if (args is ["late", var days])
{
    LatePlayerFigures.Print(int.Parse(days));
    return;
}
if (args is ["seasons"])
{
    SeasonFigures.Print();
    return;
}
if (args is ["contests"])
{
    ContestFigures.Print();
    return;
}
if (args is ["server"])
{
    ServerFigures.Print();
    return;
}
if (args is ["analytics"])
{
    AnalyticsFigures.Print();
    return;
}
if (args is ["start"])
{
    StartFigure.Print();
    return;
}
if (args is ["chat"])
{
    ChatFigures.Print();
    return;
}
if (args is ["editor"])
{
    EditorFigures.Print();
    return;
}
if (args is ["profile"])
{
    ProfileFigures.Print();
    return;
}
if (args is ["minigames"])
{
    new MinigameFigures().Print();
    return;
}
if (args is ["store"])
{
    new StoreFigures().Print();
    return;
}
if (args is ["album"])
{
    AlbumFigures.Print();
    return;
}
if (args is ["pulse"])
{
    PulseFigures.Print();
    return;
}
if (args is ["merge"])
{
    MergeFigures.Print();
    return;
}
if (args is ["popups"])
{
    LevelPopupFigures.Print();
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
