using Silk.NET.OpenGL;

namespace Wrenfold.Engine;

/// <summary>
/// Draws with OpenGL 3.3. It is made when a context is current on this thread. Where there is no graphics card the driver
/// fills upright rectangles much faster than triangles, but only if it gets them whole, without a stencil and uncut.
/// </summary>
public sealed unsafe class GLDevice : GraphicsDevice
{
    /// <summary>Such drivers take up to 4096 indices as they are, and tear what is longer into pieces that do not end with a quad.</summary>
    const int QuadsAtOnce = 4096 / 6;

    /// <summary>Pixels around a picture in which quads are not cut at its edge: what is drawn there does not show.</summary>
    const int Margin = 2048;

    readonly GL gl;
    readonly Dictionary<(Shader, string, bool), GLProgram> programs = [];
    readonly Dictionary<uint, Frame> frames = [];
    readonly uint corners;
    DrawTarget? masked;
    GLProgram? current;
    TextureStack? bound;

    /// <summary>Quads that the corner buffer has room for, and how many of them are used.</summary>
    int room = 8192, used = 8192;

    /// <summary>What a texture needs to be drawn into.</summary>
    readonly record struct Frame(uint Buffer, uint Stencil);

    public GLDevice(Func<string, nint> findFunction)
    {
        gl = GL.GetApi(findFunction);
        gl.BindVertexArray(gl.GenVertexArray());
        corners = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, corners);
        AddIndices();
        AddCornerLayout();
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.Enable(EnableCap.ScissorTest);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
    }

    public override bool HasWindow => true;

    /// <summary>How many times the device was asked to draw since the last call.</summary>
    public int TakeDrawCalls()
    {
        var count = drawCalls;
        drawCalls = 0;
        return count;
    }

    int drawCalls;

    void AddIndices()
    {
        // One more than is used, or the drivers mentioned copy them.
        var indices = new ushort[(QuadsAtOnce + 1) * 6];
        for (int quad = 0, at = 0; quad <= QuadsAtOnce; quad++)
        {
            var first = quad * 4;
            indices[at++] = (ushort)first;
            indices[at++] = (ushort)(first + 1);
            indices[at++] = (ushort)(first + 2);
            indices[at++] = (ushort)first;
            indices[at++] = (ushort)(first + 2);
            indices[at++] = (ushort)(first + 3);
        }
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
    }

    void AddCornerLayout()
    {
        Add(0, 2, VertexAttribPointerType.Float, false, 0);
        Add(1, 2, VertexAttribPointerType.Float, false, 8);
        Add(2, 2, VertexAttribPointerType.Float, false, 16);
        Add(3, 4, VertexAttribPointerType.UnsignedByte, true, 24);
        Add(4, 1, VertexAttribPointerType.UnsignedInt, false, 28);

        void Add(uint at, int size, VertexAttribPointerType type, bool shares, int offset)
        {
            gl.EnableVertexAttribArray(at);
            gl.VertexAttribPointer(at, size, type, shares, (uint)sizeof(Corner), (void*)offset);
        }
    }

    public override void Upload(TextureStack textures, int page, int level, ReadOnlySpan<byte> pixels) =>
        Upload(textures, page, level, new(0, 0, Math.Max(1, textures.Width >> level), Math.Max(1, textures.Height >> level)), pixels);

    public override void Upload(TextureStack textures, Rect part, ReadOnlySpan<byte> pixels) => Upload(textures, 0, 0, part, pixels);

    void Upload(TextureStack textures, int page, int level, Rect part, ReadOnlySpan<byte> pixels)
    {
        Bind(textures);
        var (x, y, width, height) = ((int)part.X, (int)part.Y, (uint)part.Width, (uint)part.Height);
        fixed (byte* begin = pixels)
        {
            if (textures.Count == 1) gl.TexSubImage2D(TextureTarget.Texture2D, level, x, y, width, height, PixelFormat.Rgba, PixelType.UnsignedByte, begin);
            else gl.TexSubImage3D(TextureTarget.Texture2DArray, level, x, y, page, width, height, 1, PixelFormat.Rgba, PixelType.UnsignedByte, begin);
        }
    }

    public override void Release(uint textures)
    {
        if (frames.Remove(textures, out var frame))
        {
            gl.DeleteFramebuffer(frame.Buffer);
            gl.DeleteRenderbuffer(frame.Stencil);
        }
        gl.DeleteTexture(textures);
        bound = null;
    }

    /// <summary>Makes the textures the ones that are drawn with, and makes them on the device the first time.</summary>
    void Bind(TextureStack textures)
    {
        if (bound == textures && !textures.LevelsAreStale) return;
        gl.ActiveTexture(TextureUnit.Texture0);
        if (textures.Handle == 0) Make(textures);
        else gl.BindTexture(KindOf(textures), textures.Handle);
        bound = textures;
    }

    /// <summary>Binds them and sees to it that small pictures of them are up to date.</summary>
    void BindToShow(TextureStack textures)
    {
        textures.LastShown = Clock.FrameNumber;
        if (textures.Handle == 0) textures.Fill?.Invoke();
        Bind(textures);
        if (!textures.LevelsAreStale) return;
        if (textures.Levels > 1) gl.GenerateMipmap(KindOf(textures));
        textures.LevelsAreStale = false;
    }

    /// <summary>Binds a second texture for a shader that reads several.</summary>
    internal void BindBeside(TextureStack textures, int unit)
    {
        BindToShow(textures);
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(KindOf(textures), textures.Handle);
        gl.ActiveTexture(TextureUnit.Texture0);
    }

    void Make(TextureStack textures)
    {
        textures.Handle = gl.GenTexture();
        var kind = KindOf(textures);
        gl.BindTexture(kind, textures.Handle);
        for (var level = 0; level < textures.Levels; level++)
        {
            var (width, height) = ((uint)Math.Max(1, textures.Width >> level), (uint)Math.Max(1, textures.Height >> level));
            if (textures.Count == 1) gl.TexImage2D(kind, level, InternalFormat.Rgba8, width, height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
            else gl.TexImage3D(kind, level, InternalFormat.Rgba8, width, height, (uint)textures.Count, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        }
        var wrap = (int)(textures.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureMaxLevel, textures.Levels - 1);
        Set(TextureParameterName.TextureMinFilter, (int)(textures.Levels > 1 ? GLEnum.LinearMipmapLinear : GLEnum.Linear));
        Set(TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        // A picture at its own size shows its own pixels, and not a mixture with the next smaller level.
        gl.TexParameter(kind, TextureParameterName.TextureLodBias, -0.5f);
        Set(TextureParameterName.TextureWrapS, wrap);
        Set(TextureParameterName.TextureWrapT, wrap);

        void Set(TextureParameterName name, int value) => gl.TexParameter(kind, name, value);
    }

    /// <summary>One texture alone is read faster than one of several, above all where the processor draws.</summary>
    static TextureTarget KindOf(TextureStack textures) => textures.Count == 1 ? TextureTarget.Texture2D : TextureTarget.Texture2DArray;

    void DrawInto(DrawTarget target, Rect part)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target.IsWindow ? 0 : FrameOf(target.Stack).Buffer);
        gl.Viewport((int)part.X - Margin, (int)part.Y - Margin, (uint)part.Width + 2 * Margin, (uint)part.Height + 2 * Margin);
        gl.Scissor((int)part.X, (int)part.Y, (uint)part.Width, (uint)part.Height);
    }

    Frame FrameOf(TextureStack textures)
    {
        if (textures.Handle == 0) Bind(textures);
        if (frames.TryGetValue(textures.Handle, out var frame)) return frame;
        frame = new(gl.GenFramebuffer(), gl.GenRenderbuffer());
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame.Buffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, textures.Handle, 0);
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, frame.Stencil);
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Depth24Stencil8, (uint)textures.Width, (uint)textures.Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthStencilAttachment, RenderbufferTarget.Renderbuffer, frame.Stencil);
        gl.Disable(EnableCap.ScissorTest);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.Enable(EnableCap.ScissorTest);
        return frames[textures.Handle] = frame;
    }

    public override void Clear(DrawTarget target, Rect part, Color color)
    {
        DrawInto(target, part);
        gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        target.Stack.LevelsAreStale = true;
    }

    public override void Draw(DrawTarget target, Rect part, in Matrix3x2 view, Batcher batcher)
    {
        if (batcher.Quads.IsEmpty) return;
        if (target.IsWindow && batcher.HasMasks)
        {
            DrawMasked(part, view, batcher);
            return;
        }
        DrawInto(target, part);
        var wide = view * Matrix3x2.CreateScale(part.Width / (part.Width + 2 * Margin), part.Height / (part.Height + 2 * Margin));
        var first = HandOver(batcher.Quads);
        var last = default(DrawState);
        current = null;
        foreach (ref readonly var run in batcher.Runs)
        {
            Prepare(run.State, last, wide);
            last = run.State;
            for (var done = 0; done < run.Count; done += QuadsAtOnce)
            {
                var count = Math.Min(QuadsAtOnce, run.Count - done);
                gl.DrawRangeElementsBaseVertex(PrimitiveType.Triangles, 0, (uint)count * 4 - 1, (uint)count * 6, DrawElementsType.UnsignedShort, null, (first + run.First + done) * 4);
                drawCalls++;
            }
        }
        if (last.IsMask || last.Mask != MaskInteraction.None) StopMasking();
        target.Stack.LevelsAreStale = true;
    }

    /// <summary>Masks need a stencil, which the window does not have: the picture goes on beside it, and comes back.</summary>
    void DrawMasked(Rect part, in Matrix3x2 view, Batcher batcher)
    {
        var (width, height) = ((int)DrawTarget.Window.Extent.X, (int)DrawTarget.Window.Extent.Y);
        if (masked?.Width != width || masked.Height != height)
        {
            masked?.RemoveNow();
            masked = new(width, height) { Name = "Masked" };
        }
        var beside = FrameOf(masked.Stack).Buffer;
        Copy(0, beside, part);
        Draw(masked, part, view, batcher);
        Copy(beside, 0, part);
    }

    void Copy(uint from, uint to, Rect part)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        var (left, bottom, right, top) = ((int)part.X, (int)part.Y, (int)part.Right, (int)part.Top);
        gl.Scissor(left, bottom, (uint)(right - left), (uint)(top - bottom));
        gl.BlitFramebuffer(left, bottom, right, top, left, bottom, right, top, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    /// <summary>
    /// Copies quads behind those of earlier pictures, which the device may still be reading, and answers where they
    /// begin. When the room is used up it gets new room.
    /// </summary>
    int HandOver(ReadOnlySpan<Quad> quads)
    {
        if (used + quads.Length > room)
        {
            room = Math.Max(room, quads.Length * 4);
            used = 0;
            gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(room * sizeof(Quad)), null, BufferUsageARB.StreamDraw);
        }
        const MapBufferAccessMask access = MapBufferAccessMask.WriteBit | MapBufferAccessMask.InvalidateRangeBit | MapBufferAccessMask.UnsynchronizedBit;
        var target = gl.MapBufferRange(BufferTargetARB.ArrayBuffer, used * sizeof(Quad), (nuint)(quads.Length * sizeof(Quad)), access);
        quads.CopyTo(new(target, quads.Length));
        gl.UnmapBuffer(BufferTargetARB.ArrayBuffer);
        used += quads.Length;
        return used - quads.Length;
    }

    void Prepare(in DrawState state, in DrawState last, in Matrix3x2 view)
    {
        if (state.Mask != last.Mask || state.IsMask != last.IsMask || state.ForgetsMasks) PrepareMask(state);
        var material = state.Material ?? Material.Plain;
        var program = ProgramOf(material, state.Textures.Count == 1);
        if (program != current)
        {
            program.Use(view);
            current = program;
        }
        if (program.HasValues) program.SetValues(material.Properties, state.Own, this);
        BindToShow(state.Textures);
    }

    void PrepareMask(in DrawState state)
    {
        if (state.ForgetsMasks)
        {
            gl.StencilMask(255);
            gl.ClearStencil(0);
            gl.Clear(ClearBufferMask.StencilBufferBit);
        }
        if (!state.IsMask && state.Mask == MaskInteraction.None)
        {
            StopMasking();
            return;
        }
        gl.Enable(EnableCap.StencilTest);
        gl.ColorMask(!state.IsMask, !state.IsMask, !state.IsMask, !state.IsMask);
        if (state.IsMask)
        {
            gl.StencilFunc(StencilFunction.Always, 1, 255);
            gl.StencilOp(StencilOp.Keep, StencilOp.Keep, StencilOp.Replace);
        }
        else
        {
            gl.StencilFunc(state.Mask == MaskInteraction.Inside ? StencilFunction.Equal : StencilFunction.Notequal, 1, 255);
            gl.StencilOp(StencilOp.Keep, StencilOp.Keep, StencilOp.Keep);
        }
    }

    void StopMasking()
    {
        gl.Disable(EnableCap.StencilTest);
        gl.ColorMask(true, true, true, true);
    }

    GLProgram ProgramOf(Material material, bool readsOne)
    {
        if (programs.TryGetValue((material.Shader, material.Variant, readsOne), out var program)) return program;
        return programs[(material.Shader, material.Variant, readsOne)] = new(gl, material.Shader, material.Keywords, readsOne);
    }

    public override void Read(DrawTarget target, Rect part, Span<ColorBytes> pixels)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target.IsWindow ? 0 : FrameOf(target.Stack).Buffer);
        fixed (ColorBytes* begin = pixels)
            gl.ReadPixels((int)part.X, (int)part.Y, (uint)part.Width, (uint)part.Height, PixelFormat.Rgba, PixelType.UnsignedByte, begin);
        if (!target.IsWindow) Divide(pixels);
        else
            foreach (ref var pixel in pixels) pixel.A = 255;
    }
}
