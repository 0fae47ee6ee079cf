/*
 * Builds an OpenGL program around the shade function that a Shader supplies, and keeps the uniform
 * locations needed to feed it. Make calls Link, which compiles the shared vertex half and the
 * wrapped fragment half; the constructor then looks up the engine's own uniforms and lists the
 * rest in Settings. Compile and link errors both surface as InvalidDataException, which Make
 * answers with the sprite shader. An OpenGL context must be current for all of this.
 */
using System.Text;

namespace Orbolo.Engine;

/// <summary>A shader in the form in which OpenGL runs it.</summary>
sealed unsafe class GlProgram
{
    /// <summary>
    /// The view is two axes and an origin: with viewAxes (0.2, 0, 0, 0.1) and viewOrigin (-1, -1),
    /// corner (5, 10) lands at (0, 0), the middle of the target. The fragment half gets the
    /// corner's position from before this step as world.
    /// </summary>
    const string VertexSource = """
        #version 330 core
        layout(location = 0) in vec2 cornerPosition;
        layout(location = 1) in vec2 cornerUv;
        layout(location = 2) in vec4 cornerColour;
        layout(location = 3) in vec4 cornerEffect;
        uniform vec4 viewAxes;
        uniform vec2 viewOrigin;
        out vec2 uv;
        out vec4 tint;
        out vec4 fx;
        out vec2 world;
        void main()
        {
            gl_Position = vec4(cornerPosition.x * viewAxes.xy + cornerPosition.y * viewAxes.zw + viewOrigin, 0., 1.);
            uv = cornerUv;
            tint = cornerColour;
            fx = cornerEffect;
            world = cornerPosition;
        }
        """;

    const string Before = """
        #version 330 core
        in vec2 uv;
        in vec4 tint;
        in vec4 fx;
        in vec2 world;
        uniform sampler2D picture;
        uniform float time;
        out vec4 shaded;
        vec4 pictureAt(vec2 place)
        {
            vec2 inside = step(vec2(0.), place) * step(place, vec2(1.));
            return texture(picture, uv + (place - fx.xy) * fx.zw) * inside.x * inside.y;
        }
        #line 1

        """;

    /// <summary>
    /// Comes after the shader's source because GLSL wants shade declared before it is called.
    /// </summary>
    const string After = "\nvoid main() { shaded = shade(); }\n";

    GlProgram(uint handle)
    {
        Handle = handle;
        fixed (byte* name = "viewAxes\0"u8)
            Axes = OpenGl.GetUniformLocation(handle, name);
        fixed (byte* name = "viewOrigin\0"u8)
            Origin = OpenGl.GetUniformLocation(handle, name);
        // Gives -1 when the shader never reads time, and OpenGL ignores a value set there.
        fixed (byte* name = "time\0"u8)
            Time = OpenGl.GetUniformLocation(handle, name);
        // Leaves out the names declared in the shared halves, so that a material's values are
        // matched only with uniforms the shader itself declares.
        Settings = [.. ReadUniforms().Where(static one => one.Name is not ("viewAxes" or "viewOrigin" or "time" or "picture"))];
    }

    /// <summary>What materials set. The program keeps each value until the next one, so a material has to give them all.</summary>
    internal (string Name, Uniform Uniform)[] Settings { get; }

    internal uint Handle { get; }

    internal int Axes { get; }

    internal int Origin { get; }

    internal int Time { get; }

    internal int ViewVersion { get; set; } = -1;

    /// <summary>A shader with a mistake is logged, and pictures are drawn plainly in its place.</summary>
    internal static GlProgram Make(Shader shader)
    {
        try
        {
            return new(Link(shader.Source));
        }
        catch (InvalidDataException mistake)
        {
            EngineLog.Error($"The shader \"{shader.Name}\" has a mistake: {mistake.Message.Trim()}");
            // Builds a separate program for each faulty shader. A failure here is not caught.
            return new(Link(Shader.Get("sprite").Source));
        }
    }

    static uint Link(string source)
    {
        var program = OpenGl.CreateProgram();
        // Both halves are compiled before either is attached, so a compile error ends the method
        // at this line.
        foreach (var part in (uint[])[Compile(OpenGl.VertexShader, VertexSource), Compile(OpenGl.FragmentShader, Before + source + After)])
        {
            OpenGl.AttachShader(program, part);
            // The attached shader lives on until the program lets go of it.
            OpenGl.DeleteShader(part);
        }
        OpenGl.LinkProgram(program);
        int isGood;
        OpenGl.GetProgramI(program, OpenGl.LinkStatus, &isGood);
        if (isGood == 0)
            throw new InvalidDataException(Message(program, OpenGl.GetProgramInfoLog));
        return program;
    }

    static uint Compile(int kind, string source)
    {
        var shader = OpenGl.CreateShader(kind);
        // The closing zero marks the end of the text, since the length argument is null.
        fixed (byte* text = Encoding.UTF8.GetBytes(source + '\0'))
            OpenGl.ShaderSource(shader, 1, &text, null);
        OpenGl.CompileShader(shader);
        int isGood;
        OpenGl.GetShaderI(shader, OpenGl.CompileStatus, &isGood);
        return isGood != 0 ? shader : throw new InvalidDataException(Message(shader, OpenGl.GetShaderInfoLog));
    }

    /// <summary>
    /// The reader is passed in because shaders and programs have separate log functions with the
    /// same signature. A log that doesn't fit in 2000 bytes is cut.
    /// </summary>
    static string Message(uint of, delegate* unmanaged<uint, int, int*, byte*, void> read)
    {
        var text = stackalloc byte[2000];
        int length;
        read(of, 2000, &length, text);
        return Encoding.UTF8.GetString(text, length);
    }

    (string Name, Uniform Uniform)[] ReadUniforms()
    {
        int count;
        OpenGl.GetProgramI(Handle, OpenGl.ActiveUniforms, &count);
        var found = new (string, Uniform)[count];
        var name = stackalloc byte[200];
        for (var i = 0; i < count; i++)
        {
            int length, size, type;
            OpenGl.GetActiveUniform(Handle, (uint)i, 200, &length, &size, &type, name);
            // OpenGL ends the name with a zero that length doesn't count, so the buffer can be
            // handed straight back for the location.
            found[i] = (Encoding.UTF8.GetString(name, length), new(OpenGl.GetUniformLocation(Handle, name), type));
        }
        return found;
    }

    internal readonly record struct Uniform(int Location, int Type)
    {
        /// <summary>
        /// Takes as many components as the type holds, from X on; a vec2 gets X and Y. It acts on
        /// the program in use.
        /// </summary>
        internal void Set(Vector4 value)
        {
            switch (Type)
            {
                case OpenGl.Float:
                    OpenGl.Uniform1F(Location, value.X);
                    break;
                case OpenGl.FloatVector2:
                    OpenGl.Uniform2F(Location, value.X, value.Y);
                    break;
                case OpenGl.FloatVector3:
                    OpenGl.Uniform3F(Location, value.X, value.Y, value.Z);
                    break;
                case OpenGl.FloatVector4:
                    OpenGl.Uniform4F(Location, value.X, value.Y, value.Z, value.W);
                    break;
            }
        }
    }
}
