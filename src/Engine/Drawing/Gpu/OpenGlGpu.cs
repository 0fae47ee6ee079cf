/*
 * Carries out the drawing calls of IGpu and keeps textures, shader programs and vertex buffers on
 * the card in step with the game's objects. A frame begins with Upload, which also frees unused
 * textures and moves on to the next vertex buffer; then SetTarget, SetView and SetClip set the
 * scene, and Draw binds texture, material and blend before it draws quads from that buffer.
 * Textures are sent when a draw or Prepare first needs them, and again after they were freed or
 * changed. Fields remember what the context has bound, so any new code that binds things must keep
 * them right.
 */
using System.Runtime.InteropServices;
using GL = Orbolo.Engine.OpenGl;

namespace Orbolo.Engine;

/// <summary>Draws with OpenGL 3.3. The context has to be current on this thread.</summary>
sealed unsafe class OpenGlGpu : IGpu
{
    /// <summary>
    /// Four vertices to a quad make 65536, so the indices run from 0 to 65535 and just fill a
    /// ushort. A larger number would make them wrap around.
    /// </summary>
    const int QuadsPerCall = 16384;
    static readonly string[] softwareRenderers = ["llvmpipe", "softpipe", "SwiftShader", "Basic Render"];

    readonly (uint Array, uint Buffer)[] rings = new (uint, uint)[3];
    /// <summary>
    /// Capacity of each vertex buffer, counted in vertices and not in bytes.
    /// </summary>
    readonly int[] ringSizes = new int[3];
    /// <summary>
    /// A fence for the last picture that used each buffer, or 0 when there is none to wait for.
    /// Only software rendering sets them.
    /// </summary>
    readonly nint[] fences = new nint[3];
    /// <summary>
    /// From the number of a target's texture to the framebuffer that draws into it.
    /// </summary>
    readonly Dictionary<uint, uint> framebuffers = [];

    // What carries numbers of this context, which mean nothing to the next one.
    readonly Dictionary<uint, WeakReference<Texture>> textures = [];
    /// <summary>
    /// Those with a program made in this context; Dispose takes the programs from them.
    /// </summary>
    readonly List<Shader> shaders = [];
    readonly int maxTextureSize;

    int ring;
    Affine view;
    /// <summary>
    /// Goes up whenever the view or the target changes. Uniforms belong to a program, so each
    /// program notes the version it was last given and is sent the view only when that is out of
    /// date.
    /// </summary>
    int viewVersion;
    /// <summary>
    /// What is bound now, to save calls. The texture is that of unit 0, and 0 means that the next
    /// draw has to bind again.
    /// </summary>
    uint program, boundTexture;
    /// <summary>
    /// Equals none of the blends, so the first draw sets one.
    /// </summary>
    Blend blend = (Blend)(-1);
    bool isFlipped;
    int targetHeight;

    internal OpenGlGpu()
    {
        GL.Load();
        IsSoftware = softwareRenderers.Any(Renderer.Contains);
        // Both stay on for good. Clipping is therefore never off, and SetClip decides how far
        // Clear reaches.
        GL.Enable(GL.Blending);
        GL.Enable(GL.Scissor);
        GL.Disable(GL.Dither);
        // By default OpenGL expects rows to begin at multiples of four bytes. Textures with one
        // byte per pixel have no such padding, and those of other widths would come out slanted.
        GL.PixelStore(GL.UnpackAlignment, 1);
        GL.PixelStore(GL.PackAlignment, 1);
        int size;
        GL.GetInteger(GL.MaxTextureSize, &size);
        maxTextureSize = size;
        var indices = MakeIndices();
        for (var i = 0; i < rings.Length; i++)
            rings[i] = MakeRing(indices);
    }

    public bool IsSoftware { get; }

    static string Renderer => Marshal.PtrToStringUTF8((nint)GL.GetString(GL.Renderer)) ?? "?";

    static uint MakeIndices()
    {
        var indices = new ushort[QuadsPerCall * 6];
        // Two triangles for each quad: j from 0 to 5 gives corners 0, 1, 2, 2, 3, 0, and the
        // second quad has 4, 5, 6, 6, 7, 4.
        for (var i = 0; i < QuadsPerCall; i++)
            for (var j = 0; j < 6; j++)
                indices[i * 6 + j] = (ushort)(i * 4 + (j < 3 ? j : (j - 1) % 4));
        uint buffer;
        // Filled through ArrayBuffer, as that binding isn't part of a vertex array. The binding as
        // index buffer is, so MakeRing makes it for each array.
        GL.BindVertexArray(0);
        GL.GenBuffers(1, &buffer);
        GL.BindBuffer(GL.ArrayBuffer, buffer);
        fixed (ushort* data = indices)
            GL.BufferData(GL.ArrayBuffer, indices.Length * 2, data, GL.StaticDraw);
        return buffer;
    }

    static (uint, uint) MakeRing(uint indices)
    {
        uint array, buffer;
        GL.GenVertexArrays(1, &array);
        GL.GenBuffers(1, &buffer);
        // The array records the index buffer, and for each attribute the vertex buffer bound at
        // that moment, so both must be bound after the array and before the pointers are set.
        // Upload may later give the buffer new memory, since its number stays.
        GL.BindVertexArray(array);
        GL.BindBuffer(GL.ArrayBuffer, buffer);
        GL.BindBuffer(GL.ElementArrayBuffer, indices);
        for (var i = 0u; i < 4; i++)
            GL.EnableVertexAttribArray(i);
        // Offsets must follow the layout of Vertex: two floats at 0, two floats at 8, four bytes
        // at 16 that arrive as 0 to 1, four floats at 20.
        GL.VertexAttribPointer(0, 2, GL.Float, 0, sizeof(Vertex), (void*)0);
        GL.VertexAttribPointer(1, 2, GL.Float, 0, sizeof(Vertex), (void*)8);
        GL.VertexAttribPointer(2, 4, GL.UnsignedByte, 1, sizeof(Vertex), (void*)16);
        GL.VertexAttribPointer(3, 4, GL.Float, 0, sizeof(Vertex), (void*)20);
        return (array, buffer);
    }

    public void Upload(ReadOnlySpan<Vertex> vertices)
    {
        FreeLost();
        if (Time.Frame >= nextSweep)
            FreeIdle();
        // The card may still read the buffers of the frames before.
        var next = (ring + 1) % rings.Length;
        if (IsSoftware)
            Await(next);
        ring = next;
        GL.BindVertexArray(rings[ring].Array);
        GL.BindBuffer(GL.ArrayBuffer, rings[ring].Buffer);
        if (vertices.Length > ringSizes[ring])
        {
            // Half as much again, so that a slowly growing scene doesn't need new memory in each
            // frame: 1000 vertices reserve 1500.
            ringSizes[ring] = vertices.Length * 3 / 2;
            GL.BufferData(GL.ArrayBuffer, ringSizes[ring] * (nint)sizeof(Vertex), null, GL.StreamDraw);
        }
        fixed (Vertex* data = vertices)
            GL.BufferSubData(GL.ArrayBuffer, 0, vertices.Length * (nint)sizeof(Vertex), data);
    }

    /// <summary>
    /// Has the picture finished that last used these buffers. On a busy machine pictures would otherwise queue up, each with all that
    /// it shows.
    /// </summary>
    void Await(int next)
    {
        const ulong Second = 1_000_000_000;
        // The ring hasn't moved on yet, so this fence follows all commands of the picture just
        // drawn. With three buffers, picture 4 waits for picture 1, and at most two are left in
        // the queue.
        fences[ring] = GL.FenceSync(GL.SyncCommandsComplete, 0);
        if (fences[next] == 0)
            return;
        // The flag sends waiting commands off first; otherwise the fence itself might never reach
        // the driver. After a second the game goes on regardless.
        _ = GL.ClientWaitSync(fences[next], GL.SyncFlushCommands, Second);
        GL.DeleteSync(fences[next]);
        fences[next] = 0;
    }

    // Targets

    public Texture NewTarget(int width, int height)
    {
        var target = new Texture("target", width, height, isTarget: true);
        // Gives the texture its number and its memory, both of which the framebuffer needs. The
        // new framebuffer stays bound, so SetTarget has to follow before the next draw.
        Send(target);
        uint framebuffer;
        GL.GenFramebuffers(1, &framebuffer);
        GL.BindFramebuffer(GL.Framebuffer, framebuffer);
        GL.FramebufferTexture2D(GL.Framebuffer, GL.ColourAttachment, GL.Texture2D, target.Handle, 0);
        framebuffers[target.Handle] = framebuffer;
        return target;
    }

    public void SetTarget(Texture? target, int width, int height)
    {
        GL.BindFramebuffer(GL.Framebuffer, target is null ? 0 : framebuffers[target.Handle]);
        GL.Viewport(0, 0, width, height);
        // Our textures begin with the top row, OpenGL's with the bottom row.
        isFlipped = target is not null;
        targetHeight = height;
        // The flip is part of what programs get with the view, so they need it again even if the
        // view is the same.
        viewVersion++;
    }

    public void SetView(in Affine view)
    {
        this.view = view;
        viewVersion++;
    }

    public void SetClip(int x, int y, int width, int height)
    {
        // In a texture the lowest row of the picture is the last one. With a target 100 high, y 10
        // and height 20 become 100 - 10 - 20 = 70. SetTarget must come first, as it sets the
        // height.
        GL.SetScissor(x, isFlipped ? targetHeight - y - height : y, width, height);
    }

    public void Clear(Tint colour)
    {
        // Colours are stored multiplied by alpha: red at alpha 0.5 is cleared to (0.5, 0, 0, 0.5).
        GL.ClearColor(colour.R * colour.A, colour.G * colour.A, colour.B * colour.A, colour.A);
        GL.Clear(GL.ColourBit);
    }

    public void Read(int width, int height, Span<uint> pixels)
    {
        // The driver writes width times height pixels without knowing the span's length, so the
        // span must hold that many.
        fixed (uint* data = pixels)
            GL.ReadPixels(0, 0, width, height, GL.Rgba, GL.UnsignedByte, data);
        // Targets are drawn upside down, so their first row is the top one already. The window's
        // rows come from the bottom up and are swapped in pairs; a middle row stays.
        if (isFlipped)
            return;
        var row = new uint[width];
        for (int top = 0, bottom = height - 1; top < bottom; top++, bottom--)
        {
            Span<uint> a = pixels.Slice(top * width, width), b = pixels.Slice(bottom * width, width);
            a.CopyTo(row);
            b.CopyTo(a);
            row.CopyTo(b);
        }
    }

    // Drawing

    public void Draw(Texture texture, Material material, Blend blend, int firstQuad, int quads)
    {
        Use(texture);
        Use(material);
        Use(blend);
        // 20000 quads take two calls, of 16384 and 3616. Both read the indices from their start,
        // and the base vertex moves them to the right quads.
        for (; quads > 0; firstQuad += QuadsPerCall, quads -= QuadsPerCall)
            GL.DrawElementsBaseVertex(GL.Triangles, Math.Min(quads, QuadsPerCall) * 6, GL.UnsignedShort, null, firstQuad * 4);
    }

    void Use(Blend wanted)
    {
        if (wanted == blend)
            return;
        blend = wanted;
        // Where 0.8 is stored and the new alpha is 0.25, Normal leaves 0.6 and adds the new
        // colour, Erase leaves 0.6, and Keep leaves 0.2.
        GL.BlendFunc(wanted == Blend.Normal ? GL.One : GL.ZeroFactor, wanted == Blend.Keep ? GL.SourceAlpha : GL.OneMinusSourceAlpha);
    }

    void Use(Material material)
    {
        var own = (GlProgram)(material.Shader.Program ?? Make(material.Shader));
        if (own.Handle != program)
            GL.UseProgram(program = own.Handle);
        if (own.ViewVersion != viewVersion)
        {
            own.ViewVersion = viewVersion;
            // Mirrors only what goes into the vertical position.
            var y = isFlipped ? -1 : 1;
            GL.Uniform4F(own.Axes, view.XX, view.XY * y, view.YX, view.YY * y);
            GL.Uniform2F(own.Origin, view.X, view.Y * y);
            // Wrapped so that a float still has fine steps after hours of play. It goes along with
            // the view, so a program sees new time only after SetTarget or SetView.
            if (own.Time >= 0)
                GL.Uniform1F(own.Time, (float)(Time.Now % 3600));
        }
        // Unit 0 holds the drawn texture. All settings are sent for each draw, those that the
        // material lacks as 0, because another material may have left its values in the same
        // program. A missing texture falls back to unit 0.
        var unit = 1;
        foreach (var (name, uniform) in own.Settings)
        {
            if (uniform.Type != GL.Sampler2D)
                uniform.Set(material.GetVector(name));
            else if (material.GetTexture(name) is { } texture)
                Use(texture, uniform.Location, unit++);
            else
                GL.Uniform1I(uniform.Location, 0);
        }
    }

    void Use(Texture texture, int uniform, int unit)
    {
        GL.ActiveTexture(GL.Texture0 + unit);
        // Must be set before sending, as it decides whether the full size goes to the card.
        texture.IsFine = true;
        SendChanges(texture);
        GL.BindTexture(GL.Texture2D, texture.Handle);
        // The other methods bind to whichever unit is active and count on unit 0.
        GL.ActiveTexture(GL.Texture0);
        GL.Uniform1I(uniform, unit);
    }

    GlProgram Make(Shader shader)
    {
        var made = GlProgram.Make(shader);
        shader.Program = made;
        shaders.Add(shader);
        return made;
    }

    void Use(Texture texture)
    {
        // Noted even when nothing has to be bound, since the sweeps judge by it which textures are
        // idle.
        texture.DrawnAt = Time.Frame;
        if (texture.Handle != 0 && texture.Handle == boundTexture && texture is { LastChanged: < 0, IsTooCoarse: false })
            return;
        SendChanges(texture);
        GL.BindTexture(GL.Texture2D, boundTexture = texture.Handle);
    }

    // Textures

    public void Prepare(Texture texture)
    {
        if (texture.Handle != 0 && !texture.IsTooCoarse || !texture.IsRead)
            return;
        SendChanges(texture);
        // Counts as drawn, so that a sweep doesn't take it away before its first use.
        texture.DrawnAt = Time.Frame;
    }

    void SendChanges(Texture texture)
    {
        // The sizes on the card are fixed when a texture is first sent, so a finer one has to
        // start anew. Free sets the number to 0, which leads to Send below.
        if (texture.IsTooCoarse && texture.IsRead)
            Free(texture);
        if (texture.Handle == 0)
        {
            Send(texture);
            return;
        }
        if (texture.LastChanged < 0)
            return;
        GL.BindTexture(GL.Texture2D, texture.Handle);
        // A changed row alters the smaller copies too, so all sizes go again. Otherwise only whole
        // rows are sent: changes from row 10 to 12 make three rows, read from 10 rows into the
        // pixels.
        if (texture.HasSmallerCopies)
            SendSizes(texture);
        else
            fixed (byte* data = texture.Pixels)
                GL.TexSubImage2D(GL.Texture2D, 0, 0, texture.FirstChanged, texture.Width, texture.LastChanged - texture.FirstChanged + 1,
                    FormatOf(texture), GL.UnsignedByte, data + (nint)texture.FirstChanged * texture.Width * texture.BytesPerPixel);
        texture.MarkSent();
    }

    static int FormatOf(Texture texture) => texture.Form == TextureForm.Colour ? GL.Rgba : GL.Red;

    void Send(Texture texture)
    {
        if (texture.Width > maxTextureSize || texture.Height > maxTextureSize)
            throw new NotSupportedException(
                $"The picture {texture} is too large for this graphics card, which takes {maxTextureSize} pixels.");
        uint handle;
        GL.GenTextures(1, &handle);
        texture.Handle = handle;
        // A weak reference, so that this table doesn't keep textures alive that the game has
        // dropped.
        textures[handle] = new(texture);
        GL.BindTexture(GL.Texture2D, handle);
        boundTexture = 0;
        var wrap = texture.Repeats ? GL.Repeat : GL.ClampToEdge;
        GL.TexParameterI(GL.Texture2D, GL.WrapS, wrap);
        GL.TexParameterI(GL.Texture2D, GL.WrapT, wrap);
        GL.TexParameterI(GL.Texture2D, GL.MagFilter, GL.Linear);
        // Mixing two sizes would cost half of the frame without a graphics card.
        GL.TexParameterI(GL.Texture2D, GL.MinFilter, !texture.HasSmallerCopies ? GL.Linear
            : IsSoftware ? GL.LinearMipmapNearest
            : GL.LinearMipmapLinear);
        // Only software rendering leaves out the largest size, until something sets IsFine.
        texture.IsFine |= !IsSoftware || !texture.HasSmallerCopies;
        // Has to agree with the levels that SendSizes fills, because OpenGL treats a texture with
        // a missing level as incomplete. Without the full size, size 1 becomes level 0 and there
        // is one level less.
        GL.TexParameterI(GL.Texture2D, GL.MaxLevel, !texture.HasSmallerCopies ? 0 : texture.IsFine ? 2 : 1);
        if (texture.HasSmallerCopies)
            GL.TexParameterF(GL.Texture2D, GL.LodBias, IsSoftware ? -.4f : -.5f);
        // A target has no pixels of its own: the empty span becomes a null pointer, which only
        // reserves memory.
        if (texture.IsTarget)
            SendSize(texture, 0, default, level: 0);
        else
            SendSizes(texture);
        texture.MarkSent();
        if (IsSoftware)
            nextSweep = Math.Min(nextSweep, Time.Frame + FramesToSweep);
    }

    static void SendSizes(Texture texture)
    {
        if (!texture.HasSmallerCopies)
        {
            SendSize(texture, 0, texture.Pixels, level: 0);
            return;
        }
        using var sizes = texture.TakeSizes();
        var finest = texture.IsFine ? 0 : 1;
        for (var size = finest; size < PagePixels.Sizes; size++)
            SendSize(texture, size, MemoryMarshal.AsBytes(sizes[size]), size - finest);
    }

    static void SendSize(Texture texture, int size, ReadOnlySpan<byte> pixels, int level)
    {
        var form = texture.Form == TextureForm.Colour ? GL.Rgba8 : GL.R8;
        fixed (byte* data = pixels)
            GL.TexImage2D(GL.Texture2D, level, form, texture.Width >> size, texture.Height >> size, 0, FormatOf(texture),
                GL.UnsignedByte, data);
    }

    public void Free(Texture texture)
    {
        Free(texture.Handle);
        texture.Handle = 0;
    }

    void Free(uint handle)
    {
        if (handle == 0)
            return;
        if (framebuffers.Remove(handle, out var framebuffer))
            GL.DeleteFramebuffers(1, &framebuffer);
        GL.DeleteTextures(1, &handle);
        textures.Remove(handle);
        // OpenGL may give the same number to a new texture, which would then pass for the one
        // still bound.
        if (boundTexture == handle)
            boundTexture = 0;
    }

    /// <summary>Five minutes: longer than a level, so that the lobby's pictures stay.</summary>
    const int IdleFrames = 5 * 60 * 60;

    /// <summary>When something new has come, the old goes soon.</summary>
    const int FramesToSweep = 60;

    long nextSweep;

    /// <summary>Gives back the pages of atlases that nothing has drawn for long, such as those of an event that is over.</summary>
    void FreeIdle()
    {
        FreePages(IdleFrames);
        // FreePages has just set this to 0, so it comes after. Usually the next sweep is 1800
        // frames away; software rendering that still holds too much tries again after 60.
        nextSweep = Time.Frame + (IsSoftware && !FreeOldest() ? FramesToSweep : IdleFrames / 10);
    }

    /// <summary>Keeps to sixty megabytes, as long as what is on the screen needs no more. False when there still is more.</summary>
    bool FreeOldest()
    {
        // 15 << 20 is 15728640 pixels, which at four bytes each are 60 megabytes.
        const int MostPixels = 15 << 20, FramesToStay = 3 * 60;
        var all = textures.Values.Select(static sent => sent.TryGetTarget(out var texture) ? texture : null).OfType<Texture>().ToList();
        var pixels = all.Sum(static texture => texture.SentPixels);
        foreach (var page in all.Where(static texture => texture.CanBeReadAgain).OrderBy(static texture => texture.DrawnAt))
        {
            // The list begins with the one drawn longest ago, so once a page is too recent, all
            // after it are too.
            if (pixels <= MostPixels || Time.Frame - page.DrawnAt < FramesToStay)
                break;
            pixels -= page.SentPixels;
            Free(page);
        }
        return pixels <= MostPixels;
    }

    public void FreePages(int idleFrames)
    {
        nextSweep = 0; // the frames may be counted anew
        // Free removes entries from the table, so the loop runs over a copy.
        foreach (var sent in textures.Values.ToArray())
            if (sent.TryGetTarget(out var texture) && texture.CanBeReadAgain && Time.Frame - texture.DrawnAt >= idleFrames)
                Free(texture);
    }

    /// <summary>Textures that the game no longer knows.</summary>
    void FreeLost()
    {
        while (Texture.Lost.TryDequeue(out var handle))
            // A number of an earlier context may belong to another texture now.
            if (textures.TryGetValue(handle, out var owner) && !owner.TryGetTarget(out _))
                Free(handle);
    }

    public void Dispose()
    {
        // Without their numbers, textures and shaders count as never sent, and the next context
        // makes them anew when they are used.
        foreach (var shader in shaders)
            shader.Program = null;
        foreach (var sent in textures.Values)
            if (sent.TryGetTarget(out var texture))
                texture.Handle = 0;
        Texture.Lost.Clear();
    }
}
