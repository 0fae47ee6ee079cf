using Orbolo.Bench;

// Prints the speed figures, one a line: "name: value unit".
Measure.PrintSort();
DrawingFigures.Print();
CoreFigures.Print();
TextFigures.Print();
ListFigures.Print();
MotionFigures.Print();
PictureFigures.Print();
StartFigure.Print();
PoolFigures.Print();
BoardFigures.Print();
PuzzleFigures.Print();
LevelFigures.Print();
PopupFigures.Print();
PlayFigures.Print();
