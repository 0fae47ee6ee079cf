/*
 * Drops the result, null or not, and reports success.
 */
namespace Orbolo;

/// <summary>No solver listens.</summary>
public static class RemoteSolverHelper
{
    public static ZelqResult ReportSolverResult(CustomSolverResult? result) => ZelqResult.Success;
}
