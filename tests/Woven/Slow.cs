/*
 * Provides work whose length the caller decides, and code that fails at a known line. The waiting
 * methods finish when the given task does, and Block holds the calling thread until its action
 * returns. In Lines, Note stores the line it is called from just before a parse that may fail,
 * while Package fails on a fixed text from another namespace.
 */
using System.Runtime.CompilerServices;

namespace Orbolo.Woven
{
    public static class Slow
    {
        public static async Task<int> Wait(Task until)
        {
            await until;
            return 1;
        }

        [SkipExecTimeCheck] public static async Task<int> WaitLong(Task until)
        {
            await until;
            return 1;
        }

        public static IEnumerator Frames()
        {
            yield return null;
            yield return null;
        }

        public static bool Block(Action work)
        {
            work();
            return true;
        }
    }

    /// <summary>Each fails in the line whose number it has just noted.</summary>
    public static class Lines
    {
        /// <summary>
        /// Shared by the three methods of Lines and overwritten by each call of Note.
        /// </summary>
        public static int Noted;

        public static int Plain(string text)
        {
            if (text.Length > 3)
                return 0;

            // Note() is evaluated before the parse, and must share its line: the compiler passes
            // in the line of the call. "abc" leaves that line in Noted and throws; "12" returns
            // the line plus 12.
            return Note() + int.Parse(text);
        }

        public static async Task<int> Awaited(string text)
        {
            await Task.Yield();
            var number = Note() + int.Parse(text);
            return number;
        }

        public static IEnumerator Routine(string text)
        {
            yield return null;
            yield return Note() + int.Parse(text);
        }

        [NonTryCatchable]
        static int Note([CallerLineNumber] int line = 0) => Noted = line;
    }
}

namespace ZelqModule.Woven
{
    public static class Package
    {
        public static int Number() => int.Parse("none");

        public static async Task<float> Fraction(Task until)
        {
            await until;
            return float.Parse("none");
        }
    }
}
