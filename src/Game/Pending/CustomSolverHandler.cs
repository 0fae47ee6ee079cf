/*
 * Carries one number, maxLevelIndex, and compares by value as records do.
 */
namespace Orbolo;

public sealed record CustomSolverHandler(int maxLevelIndex);
