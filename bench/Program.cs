using Orbolo.Bench;

// Prints the speed figures, one a line: "name: value unit".
Measure.PrintSort();
DrawingFigures.Print();
TextFigures.Print();
MotionFigures.Print();
