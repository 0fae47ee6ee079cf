/*
 * Reaches the graphics driver without a binding library: Load asks SDL for the address of each
 * function by its C name and keeps it in a static function pointer, which the rest of the drawing
 * code calls like a method. The pointers are null until Load has run, and Load needs a current
 * context, so OpenGlGpu calls it before anything else in its constructor. Find does the single
 * lookup and turns a missing function into an exception. As the pointers are static, a later Load
 * for another context replaces them all.
 */
using SDL;

namespace Orbolo.Engine;

/// <summary>The functions of OpenGL 3.3 that we use. Their names and arguments are those of its reference pages.</summary>
static unsafe class OpenGl
{
    /// <summary>
    /// They are plain ints because the pointers below take int where C has GLenum, which is equally
    /// wide. ColourBit and SyncFlushCommands are bits of a mask; the others are single values.
    /// </summary>
    internal const int
        Triangles = 4, ZeroFactor = 0, One = 1, SourceAlpha = 0x302, OneMinusSourceAlpha = 0x303, Scissor = 0xC11,
        Blending = 0xBE2, Dither = 0xBD0,
        Texture2D = 0xDE1, UnsignedByte = 0x1401, UnsignedShort = 0x1403, Float = 0x1406, Red = 0x1903, Rgba = 0x1908,
        Rgba8 = 0x8058, R8 = 0x8229,
        Nearest = 0x2600, Linear = 0x2601, LinearMipmapNearest = 0x2701, LinearMipmapLinear = 0x2703,
        MagFilter = 0x2800, MinFilter = 0x2801, WrapS = 0x2802, WrapT = 0x2803,
        Repeat = 0x2901, ClampToEdge = 0x812F, MaxLevel = 0x813D, LodBias = 0x8501, Texture0 = 0x84C0, UnpackAlignment = 0xCF5,
        PackAlignment = 0xD05,
        ArrayBuffer = 0x8892, ElementArrayBuffer = 0x8893, StaticDraw = 0x88E4, StreamDraw = 0x88E0,
        FragmentShader = 0x8B30, VertexShader = 0x8B31, CompileStatus = 0x8B81, LinkStatus = 0x8B82, ActiveUniforms = 0x8B86,
        FloatVector2 = 0x8B50, FloatVector3 = 0x8B51, FloatVector4 = 0x8B52,
        Sampler2D = 0x8B5E, Framebuffer = 0x8D40, ColourAttachment = 0x8CE0, ColourBit = 0x4000,
        Renderer = 0x1F01, Version = 0x1F02, MaxTextureSize = 0xD33, SyncCommandsComplete = 0x9117, SyncFlushCommands = 1;

    /// <summary>
    /// Each takes a count and a pointer to that many numbers. For one object, pass 1 and the
    /// address of a local variable.
    /// </summary>
    internal static delegate* unmanaged<int, uint*, void> GenTextures, DeleteTextures, GenBuffers, GenVertexArrays,
        GenFramebuffers, DeleteFramebuffers;
    /// <summary>
    /// The first argument says what to bind to, the second is the object's number. Number 0
    /// unbinds, but for a framebuffer it means the window.
    /// </summary>
    internal static delegate* unmanaged<int, uint, void> BindTexture, BindBuffer, BindFramebuffer;
    internal static delegate* unmanaged<uint, void> BindVertexArray, CompileShader, LinkProgram, UseProgram,
        EnableVertexAttribArray, DeleteShader;
    internal static delegate* unmanaged<int, void> Enable, Disable, ActiveTexture, Clear;
    /// <summary>
    /// BlendFunc takes the factor for the new colour first, then the one for what is already there.
    /// </summary>
    internal static delegate* unmanaged<int, int, void> PixelStore, BlendFunc, Uniform1I;
    internal static delegate* unmanaged<int, int, int, void> TexParameterI;
    internal static delegate* unmanaged<int, int, float, void> TexParameterF;
    internal static delegate* unmanaged<int, int, int, int, void> Viewport, SetScissor;
    /// <summary>
    /// The two share a type but not a meaning. After target and level, TexImage2D takes the
    /// internal format, width, height and border, while TexSubImage2D takes x, y, width and height.
    /// A null pointer lets TexImage2D reserve memory without filling it.
    /// </summary>
    internal static delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> TexImage2D, TexSubImage2D;
    internal static delegate* unmanaged<int, int, int, int, int, int, void*, void> ReadPixels;
    /// <summary>
    /// Sizes and offsets are in bytes and as wide as a pointer, hence nint and not int.
    /// </summary>
    internal static delegate* unmanaged<int, nint, void*, int, void> BufferData;
    internal static delegate* unmanaged<int, nint, nint, void*, void> BufferSubData;
    /// <summary>
    /// The byte is a C boolean: 1 maps whole numbers to the range from 0 to 1. The last argument is
    /// no address but an offset in bytes into the buffer bound to ArrayBuffer at the time of the
    /// call.
    /// </summary>
    internal static delegate* unmanaged<uint, int, int, byte, int, void*, void> VertexAttribPointer;
    /// <summary>
    /// The last argument is added to each index after it is read, so 16-bit indices can reach
    /// vertices beyond 65535. The pointer is an offset into the bound index buffer.
    /// </summary>
    internal static delegate* unmanaged<int, int, int, void*, int, void> DrawElementsBaseVertex;
    internal static delegate* unmanaged<int, int, int, uint, int, void> FramebufferTexture2D;
    internal static delegate* unmanaged<float, float, float, float, void> ClearColor;
    internal static delegate* unmanaged<int, uint> CreateShader;
    internal static delegate* unmanaged<uint> CreateProgram;
    /// <summary>
    /// Takes an array of strings and an array of their lengths; null for the lengths means that
    /// each string ends with a zero byte.
    /// </summary>
    internal static delegate* unmanaged<uint, int, byte**, int*, void> ShaderSource;
    internal static delegate* unmanaged<uint, uint, void> AttachShader;
    internal static delegate* unmanaged<uint, int, int*, void> GetShaderI, GetProgramI;
    internal static delegate* unmanaged<uint, int, int*, byte*, void> GetShaderInfoLog, GetProgramInfoLog;
    internal static delegate* unmanaged<uint, uint, int, int*, int*, int*, byte*, void> GetActiveUniform;
    /// <summary>
    /// The name must end with a zero byte. The result is -1 for a uniform that the linked program
    /// doesn't use.
    /// </summary>
    internal static delegate* unmanaged<uint, byte*, int> GetUniformLocation;
    internal static delegate* unmanaged<int, float, void> Uniform1F;
    internal static delegate* unmanaged<int, float, float, void> Uniform2F;
    internal static delegate* unmanaged<int, float, float, float, void> Uniform3F;
    internal static delegate* unmanaged<int, float, float, float, float, void> Uniform4F;
    /// <summary>
    /// The text belongs to the driver and must not be freed.
    /// </summary>
    internal static delegate* unmanaged<int, byte*> GetString;
    internal static delegate* unmanaged<int, int*, void> GetInteger;
    internal static delegate* unmanaged<int, int, nint> FenceSync;
    /// <summary>
    /// Waits for at most the given number of nanoseconds.
    /// </summary>
    internal static delegate* unmanaged<nint, int, ulong, int> ClientWaitSync;
    internal static delegate* unmanaged<nint, void> DeleteSync;

    /// <summary>Looks up every function for the context that is current on this thread.</summary>
    internal static void Load()
    {
        // The compiler checks that each cast fits its field, but nothing checks either against the
        // driver's function. A wrong argument list shows only as a crash or as damaged memory, so
        // change the field and its cast together and compare both with the C declaration. The
        // first function that is missing ends the method, and the pointers after it stay as they
        // were.
        GenTextures = (delegate* unmanaged<int, uint*, void>)Find("glGenTextures");
        DeleteTextures = (delegate* unmanaged<int, uint*, void>)Find("glDeleteTextures");
        GenBuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenBuffers");
        GenVertexArrays = (delegate* unmanaged<int, uint*, void>)Find("glGenVertexArrays");
        GenFramebuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenFramebuffers");
        DeleteFramebuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteFramebuffers");
        BindTexture = (delegate* unmanaged<int, uint, void>)Find("glBindTexture");
        BindBuffer = (delegate* unmanaged<int, uint, void>)Find("glBindBuffer");
        BindFramebuffer = (delegate* unmanaged<int, uint, void>)Find("glBindFramebuffer");
        BindVertexArray = (delegate* unmanaged<uint, void>)Find("glBindVertexArray");
        CompileShader = (delegate* unmanaged<uint, void>)Find("glCompileShader");
        LinkProgram = (delegate* unmanaged<uint, void>)Find("glLinkProgram");
        UseProgram = (delegate* unmanaged<uint, void>)Find("glUseProgram");
        EnableVertexAttribArray = (delegate* unmanaged<uint, void>)Find("glEnableVertexAttribArray");
        DeleteShader = (delegate* unmanaged<uint, void>)Find("glDeleteShader");
        Enable = (delegate* unmanaged<int, void>)Find("glEnable");
        Disable = (delegate* unmanaged<int, void>)Find("glDisable");
        ActiveTexture = (delegate* unmanaged<int, void>)Find("glActiveTexture");
        Clear = (delegate* unmanaged<int, void>)Find("glClear");
        PixelStore = (delegate* unmanaged<int, int, void>)Find("glPixelStorei");
        BlendFunc = (delegate* unmanaged<int, int, void>)Find("glBlendFunc");
        Uniform1I = (delegate* unmanaged<int, int, void>)Find("glUniform1i");
        TexParameterI = (delegate* unmanaged<int, int, int, void>)Find("glTexParameteri");
        TexParameterF = (delegate* unmanaged<int, int, float, void>)Find("glTexParameterf");
        Viewport = (delegate* unmanaged<int, int, int, int, void>)Find("glViewport");
        SetScissor = (delegate* unmanaged<int, int, int, int, void>)Find("glScissor");
        TexImage2D = (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)Find("glTexImage2D");
        TexSubImage2D = (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)Find("glTexSubImage2D");
        ReadPixels = (delegate* unmanaged<int, int, int, int, int, int, void*, void>)Find("glReadPixels");
        BufferData = (delegate* unmanaged<int, nint, void*, int, void>)Find("glBufferData");
        BufferSubData = (delegate* unmanaged<int, nint, nint, void*, void>)Find("glBufferSubData");
        VertexAttribPointer = (delegate* unmanaged<uint, int, int, byte, int, void*, void>)Find("glVertexAttribPointer");
        DrawElementsBaseVertex = (delegate* unmanaged<int, int, int, void*, int, void>)Find("glDrawElementsBaseVertex");
        FramebufferTexture2D = (delegate* unmanaged<int, int, int, uint, int, void>)Find("glFramebufferTexture2D");
        ClearColor = (delegate* unmanaged<float, float, float, float, void>)Find("glClearColor");
        CreateShader = (delegate* unmanaged<int, uint>)Find("glCreateShader");
        CreateProgram = (delegate* unmanaged<uint>)Find("glCreateProgram");
        ShaderSource = (delegate* unmanaged<uint, int, byte**, int*, void>)Find("glShaderSource");
        AttachShader = (delegate* unmanaged<uint, uint, void>)Find("glAttachShader");
        GetShaderI = (delegate* unmanaged<uint, int, int*, void>)Find("glGetShaderiv");
        GetProgramI = (delegate* unmanaged<uint, int, int*, void>)Find("glGetProgramiv");
        GetShaderInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)Find("glGetShaderInfoLog");
        GetProgramInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)Find("glGetProgramInfoLog");
        GetActiveUniform = (delegate* unmanaged<uint, uint, int, int*, int*, int*, byte*, void>)Find("glGetActiveUniform");
        GetUniformLocation = (delegate* unmanaged<uint, byte*, int>)Find("glGetUniformLocation");
        Uniform1F = (delegate* unmanaged<int, float, void>)Find("glUniform1f");
        Uniform2F = (delegate* unmanaged<int, float, float, void>)Find("glUniform2f");
        Uniform3F = (delegate* unmanaged<int, float, float, float, void>)Find("glUniform3f");
        Uniform4F = (delegate* unmanaged<int, float, float, float, float, void>)Find("glUniform4f");
        GetString = (delegate* unmanaged<int, byte*>)Find("glGetString");
        GetInteger = (delegate* unmanaged<int, int*, void>)Find("glGetIntegerv");
        FenceSync = (delegate* unmanaged<int, int, nint>)Find("glFenceSync");
        ClientWaitSync = (delegate* unmanaged<nint, int, ulong, int>)Find("glClientWaitSync");
        DeleteSync = (delegate* unmanaged<nint, void>)Find("glDeleteSync");
    }

    static nint Find(string name)
    {
        // SDL answers 0 for a name it can't find. Throwing here names the function at the start,
        // where calling a null pointer later would end the process without a hint.
        var found = SDL3.SDL_GL_GetProcAddress(name);
        return found != 0 ? found : throw new NotSupportedException($"The graphics driver lacks {name}; OpenGL 3.3 is needed.");
    }
}
