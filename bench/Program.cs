using Orbolo.Bench;

// Prints the speed figures, one a line: "name: value unit".
if (args is ["puzzle"]) { PuzzleFigures.Print(); return; }
Measure.PrintSort();
DrawingFigures.Print();
CoreFigures.Print();
TextFigures.Print();
MotionFigures.Print();
PictureFigures.Print();
PuzzleFigures.Print();
StartFigure.Print();
PoolFigures.Print();
BoardFigures.Print();
