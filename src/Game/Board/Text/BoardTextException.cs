namespace Orbolo;

/// <summary>A fault in the text of a board, with its line and column from 1.</summary>
public class BoardTextException(int line, int column, string fault) : FormatException($"{line}:{column}: {fault}")
{
    public int Line => line;
    public int Column => column;
    public string Fault => fault;
}
