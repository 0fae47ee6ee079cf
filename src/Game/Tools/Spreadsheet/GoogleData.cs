namespace ZelqModule.GoogleSpreadSheet;

/// <summary>An answer of the spreadsheet service. Rows and columns count from 1.</summary>
public class GoogleData
{
    public string? sheetId;
    public string? sheetName;
    public int col;
    public int row;
    public int width;
    public int height;
    public string? order;

    /// <summary>"error" when the answer couldn't be read.</summary>
    public string? result;

    public string? msg;

    /// <summary>A cell, a number, true or false, or the JSON of a list or a grid.</summary>
    public string? value;

    public override string ToString() =>
        "GoogleData: \nsheetId: " + sheetId + "\nsheetName: " + sheetName + "\n"
        + $"col: {col}\n" + $"row: {row}\n" + $"width: {width}\n" + $"height: {height}\n"
        + "order: " + order + "\nresult: " + result + "\nmsg: " + msg + "\nvalue: " + value + "\n";
}
