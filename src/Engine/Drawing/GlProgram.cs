/*
 * Wraps a Shader's source in fixed GLSL, builds an OpenGL program from it and keeps a table of its
 * active uniforms. Make is the way in: Link compiles and joins both halves, then the constructor
 * reads the table that Find searches by name. A failed build travels as an InvalidDataException
 * carrying the driver's log. The calling thread needs a current OpenGL context throughout.
 */
using System.Text;
using GL = Orbolo.Engine.OpenGl;

namespace Orbolo.Engine;

/// <summary>A shader in the form in which OpenGL runs it.</summary>
sealed unsafe class GlProgram
{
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
        void main()
        {
            gl_Position = vec4(cornerPosition.x * viewAxes.xy + cornerPosition.y * viewAxes.zw + viewOrigin, 0., 1.);
            uv = cornerUv;
            tint = cornerColour;
            fx = cornerEffect;
        }
        """;

    /// <summary>
    /// pictureAt turns a place in the whole picture into page coordinates, by its distance from
    /// this pixel's own place in fx.xy, scaled by fx.zw. With uv.x 0.30, fx.x 0.5 and fx.z 0.2,
    /// place 0.75 reads 0.35. Outside 0 to 1 the result is zero, so neighbours on the page don't
    /// show. The blank last line ends the #line directive, which makes error messages count from
    /// the shader's own first line.
    /// </summary>
    const string Before = """
        #version 330 core
        in vec2 uv;
        in vec4 tint;
        in vec4 fx;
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
    /// Every shader source must therefore define shade(), with a result that fits a vec4.
    /// </summary>
    const string After = "\nvoid main() { shaded = shade(); }\n";

    readonly (string Name, Uniform Uniform)[] uniforms;

    GlProgram(uint handle)
    {
        // Must come before ReadUniforms, which asks about this handle.
        Handle = handle;
        uniforms = ReadUniforms();
        Axes = Find("viewAxes")!.Value.Location;
        Origin = Find("viewOrigin")!.Value.Location;
        // The compiler drops a uniform that the shader doesn't use; OpenGL ignores values sent to
        // location -1.
        Time = Find("time")?.Location ?? -1;
    }

    internal uint Handle { get; }

    internal int Axes { get; }

    internal int Origin { get; }

    internal int Time { get; }

    internal int ViewVersion { get; set; } = -1;

    /// <summary>A shader with a mistake is logged, and pictures are drawn plainly in its place.</summary>
    internal static GlProgram Make(Shader shader)
    {
        try { return new(Link(shader.Source)); }
        catch (InvalidDataException mistake)
        {
            EngineLog.Error($"The shader \"{shader.Name}\" has a mistake: {mistake.Message.Trim()}");
            // Outside the try, so a mistake in the sprite shader itself reaches the caller.
            return new(Link(Shader.Get("sprite").Source));
        }
    }

    internal Uniform? Find(string name)
    {
        foreach (var (known, uniform) in uniforms)
            if (known == name) return uniform;
        return null;
    }

    static uint Link(string source)
    {
        var program = GL.CreateProgram();
        foreach (var part in (uint[])[Compile(GL.VertexShader, VertexSource), Compile(GL.FragmentShader, Before + source + After)])
        {
            GL.AttachShader(program, part);
            // Only marks the shader: OpenGL keeps it as long as it is attached to the program.
            GL.DeleteShader(part);
        }
        GL.LinkProgram(program);
        int isGood;
        GL.GetProgramI(program, GL.LinkStatus, &isGood);
        if (isGood == 0) throw new InvalidDataException(Message(program, GL.GetProgramInfoLog));
        return program;
    }

    static uint Compile(int kind, string source)
    {
        var shader = GL.CreateShader(kind);
        // No length is passed, so OpenGL reads up to the zero added here.
        fixed (byte* text = Encoding.UTF8.GetBytes(source + '\0')) GL.ShaderSource(shader, 1, &text, null);
        GL.CompileShader(shader);
        int isGood;
        GL.GetShaderI(shader, GL.CompileStatus, &isGood);
        return isGood != 0 ? shader : throw new InvalidDataException(Message(shader, GL.GetShaderInfoLog));
    }

    static string Message(uint of, delegate* unmanaged<uint, int, int*, byte*, void> read)
    {
        var text = stackalloc byte[2000];
        int length;
        read(of, 2000, &length, text);
        return Encoding.UTF8.GetString(text, length);
    }

    (string, Uniform)[] ReadUniforms()
    {
        int count;
        GL.GetProgramI(Handle, GL.ActiveUniforms, &count);
        var found = new (string, Uniform)[count];
        var name = stackalloc byte[200];
        for (var i = 0; i < count; i++)
        {
            int length, size, type;
            GL.GetActiveUniform(Handle, (uint)i, 200, &length, &size, &type, name);
            // The index i is not the location, which has to be asked for by name.
            found[i] = (Encoding.UTF8.GetString(name, length), new(GL.GetUniformLocation(Handle, name), type));
        }
        return found;
    }

    internal readonly record struct Uniform(int Location, int Type)
    {
        /// <summary>
        /// Writes to the program in use, so this one must be bound first. Types without a case,
        /// such as samplers, are passed over.
        /// </summary>
        internal void Set(Vector4 value)
        {
            switch (Type)
            {
                case GL.Float: GL.Uniform1F(Location, value.X); break;
                case GL.FloatVector2: GL.Uniform2F(Location, value.X, value.Y); break;
                case GL.FloatVector3: GL.Uniform3F(Location, value.X, value.Y, value.Z); break;
                case GL.FloatVector4: GL.Uniform4F(Location, value.X, value.Y, value.Z, value.W); break;
            }
        }
    }
}
