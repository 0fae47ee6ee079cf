namespace Orbolo.Woven
{
    public static class Slow
    {
        public static async Task<int> Wait(Task until) { await until; return 1; }
        [SkipExecTimeCheck] public static async Task<int> WaitLong(Task until) { await until; return 1; }
        public static IEnumerator Frames() { yield return null; yield return null; }
        public static bool Block(Action work) { work(); return true; }
    }
}

namespace ZelqModule.Woven
{
    public static class Package
    {
        public static int Number() => int.Parse("none");
        public static async Task<float> Fraction(Task until) { await until; return float.Parse("none"); }
    }
}
