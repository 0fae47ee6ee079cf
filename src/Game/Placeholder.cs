namespace Orbolo; static class Placeholder { }
