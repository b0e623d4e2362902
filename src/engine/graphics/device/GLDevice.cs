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

    /// <summary>The sides of what is drawn beside the window are multiples of this, and never powers of two, for which such drivers would compile anew.</summary>
    const int MaskedStep = 96;

    /// <summary>After so many frames without a mask there is hardly another one soon.</summary>
    const int FramesUnmasked = 90;

    readonly GL gl;
    readonly Dictionary<(Shader, string), GLProgram> programs = [];
    readonly Dictionary<uint, Frame> frames = [];
    readonly uint corners;

    /// <summary>Where the window's picture goes on while something in it is masked, and the last frame in which that was so.</summary>
    DrawTarget? masked;
    int maskedIn;
    readonly MaskedParts cut = new();
    readonly List<(Rect There, Rect Beside)> places = [];

    GLProgram? current;
    Texture? bound;

    /// <summary>Quads that the corner buffer has room for, and how many of them are used.</summary>
    int room = 4096, used = 4096;

    /// <summary>What a texture needs to be drawn into. A stencil, which is as large as the texture itself, comes only with the first mask.</summary>
    readonly record struct Frame(uint Buffer, uint Stencil = 0);

    public GLDevice(Func<string, nint> findFunction)
    {
        gl = new(findFunction);
        gl.BindVertexArray(gl.Make(gl.GenVertexArrays));
        corners = gl.Make(gl.GenBuffers);
        gl.BindBuffer(GL.ArrayBuffer, corners);
        AddIndices();
        AddCornerLayout();
        gl.Enable(GL.Blend);
        gl.BlendFunc(GL.One, GL.OneMinusSrcAlpha);
        gl.Enable(GL.ScissorTest);
        gl.PixelStorei(GL.UnpackAlignment, 1);
        gl.PixelStorei(GL.PackAlignment, 1);
    }

    public override bool HasWindow => true;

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
        gl.BindBuffer(GL.ElementArrayBuffer, gl.Make(gl.GenBuffers));
        fixed (ushort* begin = indices) gl.BufferData(GL.ElementArrayBuffer, indices.Length * sizeof(ushort), begin, GL.StaticDraw);
    }

    void AddCornerLayout()
    {
        Add(0, 2, GL.Float, GL.False, 0);
        Add(1, 2, GL.Float, GL.False, 8);
        Add(2, 2, GL.Float, GL.False, 16);
        Add(3, 4, GL.UnsignedByte, GL.True, 24);

        void Add(uint at, int size, uint type, byte shares, int offset)
        {
            gl.EnableVertexAttribArray(at);
            gl.VertexAttribPointer(at, size, type, shares, sizeof(Corner), (void*)offset);
        }
    }

    public override void Upload(Texture texture, Rect part, ReadOnlySpan<byte> pixels)
    {
        Bind(texture);
        fixed (byte* begin = pixels)
            gl.TexSubImage2D(GL.Texture2D, 0, (int)part.X, (int)part.Y, (int)part.Width, (int)part.Height, GL.Rgba, GL.UnsignedByte, begin);
    }

    public override void Release(uint texture)
    {
        if (frames.Remove(texture, out var frame))
        {
            gl.Delete(gl.DeleteFramebuffers, frame.Buffer);
            gl.Delete(gl.DeleteRenderbuffers, frame.Stencil);
        }
        gl.Delete(gl.DeleteTextures, texture);
        bound = null;
        FreedMemory.IsMuch = true;
    }

    /// <summary>Makes the texture the one that is drawn with, and makes it on the device the first time.</summary>
    void Bind(Texture texture)
    {
        if (bound == texture && !texture.LevelsAreStale) return;
        gl.ActiveTexture(GL.Texture0);
        if (texture.Handle == 0) Make(texture);
        else gl.BindTexture(GL.Texture2D, texture.Handle);
        bound = texture;
    }

    /// <summary>Binds it and sees to it that small pictures of it are up to date.</summary>
    void BindToShow(Texture texture)
    {
        Bind(texture);
        if (!texture.LevelsAreStale) return;
        if (texture.Levels > 1) gl.GenerateMipmap(GL.Texture2D);
        texture.LevelsAreStale = false;
    }

    /// <summary>Binds a second texture for a shader that reads several.</summary>
    internal void BindBeside(Texture texture, int unit)
    {
        BindToShow(texture);
        gl.ActiveTexture(GL.Texture0 + (uint)unit);
        gl.BindTexture(GL.Texture2D, texture.Handle);
        gl.ActiveTexture(GL.Texture0);
    }

    void Make(Texture texture)
    {
        texture.Handle = gl.Make(gl.GenTextures);
        gl.BindTexture(GL.Texture2D, texture.Handle);
        // Told of the levels beforehand, the driver makes room for all at once, and not first for the largest alone.
        var wrap = texture.Repeats ? GL.Repeat : GL.ClampToEdge;
        Set(GL.MaxLevel, texture.Levels - 1);
        Set(GL.MinFilter, texture.Levels > 1 ? GL.LinearMipmapLinear : GL.Linear);
        Set(GL.MagFilter, GL.Linear);
        // A picture at its own size shows its own pixels, and not a mixture with the next smaller level.
        gl.TexParameterf(GL.Texture2D, GL.LodBias, -0.5f);
        Set(GL.WrapS, wrap);
        Set(GL.WrapT, wrap);
        for (var level = 0; level < texture.Levels; level++)
        {
            var (width, height) = (Math.Max(1, texture.Width >> level), Math.Max(1, texture.Height >> level));
            gl.TexImage2D(GL.Texture2D, level, GL.Rgba8, width, height, 0, GL.Rgba, GL.UnsignedByte, null);
        }

        void Set(uint name, int value) => gl.TexParameteri(GL.Texture2D, name, value);
    }

    void DrawInto(DrawTarget target, Rect part) => DrawInto(target.IsWindow ? 0 : FrameOf(target).Buffer, part, part);

    /// <param name="part">Where the whole picture would lie.</param>
    /// <param name="shown">What of it is drawn.</param>
    void DrawInto(uint frame, Rect part, Rect shown)
    {
        gl.BindFramebuffer(GL.Framebuffer, frame);
        gl.Viewport((int)part.X - Margin, (int)part.Y - Margin, (int)part.Width + 2 * Margin, (int)part.Height + 2 * Margin);
        gl.Scissor((int)shown.X, (int)shown.Y, (int)shown.Width, (int)shown.Height);
    }

    Frame FrameOf(Texture texture)
    {
        if (texture.Handle == 0) Bind(texture);
        if (frames.TryGetValue(texture.Handle, out var frame)) return frame;
        frame = new(gl.Make(gl.GenFramebuffers));
        gl.BindFramebuffer(GL.Framebuffer, frame.Buffer);
        gl.FramebufferTexture2D(GL.Framebuffer, GL.ColorAttachment0, GL.Texture2D, texture.Handle, 0);
        gl.Disable(GL.ScissorTest);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(GL.ColorBufferBit);
        gl.Enable(GL.ScissorTest);
        return frames[texture.Handle] = frame;
    }

    /// <summary>Answers its frame buffer.</summary>
    uint AddStencil(Texture texture)
    {
        var frame = FrameOf(texture);
        if (frame.Stencil != 0) return frame.Buffer;
        frame = frame with { Stencil = gl.Make(gl.GenRenderbuffers) };
        gl.BindFramebuffer(GL.Framebuffer, frame.Buffer);
        gl.BindRenderbuffer(GL.Renderbuffer, frame.Stencil);
        gl.RenderbufferStorage(GL.Renderbuffer, GL.Depth24Stencil8, texture.Width, texture.Height);
        gl.FramebufferRenderbuffer(GL.Framebuffer, GL.DepthStencilAttachment, GL.Renderbuffer, frame.Stencil);
        frames[texture.Handle] = frame;
        return frame.Buffer;
    }

    public override void Clear(DrawTarget target, Rect part, Color color)
    {
        DrawInto(target, part);
        gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        gl.Clear(GL.ColorBufferBit);
        target.LevelsAreStale = true;
    }

    public override void Draw(DrawTarget target, Rect part, in Matrix3x2 view, Batcher batcher)
    {
        if (batcher.Quads.IsEmpty) return;
        cut.Find(batcher);
        batcher = Pictures.Place(batcher, new Vector2(view.M11 * part.Width, view.M12 * part.Height).Length() / 2);
        var first = HandOver(batcher.Quads);
        if (target.IsWindow && cut.Boxes.Count > 0)
        {
            DrawMasked(part, view, batcher, first);
            return;
        }
        if (target.IsWindow) DropMasked();
        else if (cut.Boxes.Count > 0) AddStencil(target);
        DrawInto(target, part);
        Draw(batcher, first, part, view, withMasks: !target.IsWindow);
        target.LevelsAreStale = true;
    }

    /// <summary>Draws quads that were handed over, into what is bound.</summary>
    void Draw(Batcher batcher, int first, Rect part, in Matrix3x2 view, bool withMasks)
    {
        var wide = view * Matrix3x2.CreateScale(part.Width / (part.Width + 2 * Margin), part.Height / (part.Height + 2 * Margin));
        var last = default(DrawState);
        current = null;
        foreach (ref readonly var run in batcher.Runs)
        {
            if (!withMasks && (run.State.IsMask || run.State.IsMasked)) continue;
            Prepare(run.State, last, wide);
            last = run.State;
            for (var done = 0; done < run.Count; done += QuadsAtOnce)
            {
                var count = Math.Min(QuadsAtOnce, run.Count - done);
                gl.DrawRangeElementsBaseVertex(GL.Triangles, 0, (uint)count * 4 - 1, count * 6, GL.UnsignedShort, null, (first + run.First + done) * 4);
            }
        }
        if (last.IsMask || last.IsMasked) StopMasking();
    }

    /// <summary>Masks need a stencil, which the window does not have: the places where they matter are drawn once more beside it, and come back.</summary>
    void DrawMasked(Rect part, in Matrix3x2 view, Batcher batcher, int first)
    {
        places.Clear();
        var (width, height) = (0f, 0f);
        foreach (var box in cut.Boxes)
        {
            var place = PixelsOf(box, part, view);
            places.Add((place, place with { X = 0, Y = height }));
            (width, height) = (Math.Max(width, place.Width), height + place.Height);
        }
        if (masked == null || masked.Width < width || masked.Height < height)
        {
            (width, height) = (Math.Max(width, masked?.Width ?? 0), Math.Max(height, masked?.Height ?? 0));
            masked?.RemoveNow();
            masked = new(InSteps((int)width), InSteps((int)height)) { Name = "Masked", Levels = 1 };
        }
        maskedIn = Clock.FrameNumber;
        var frame = AddStencil(masked);
        foreach (var (there, beside) in places)
        {
            Copy(0, there, frame, beside);
            DrawInto(frame, part with { X = part.X - there.X + beside.X, Y = part.Y - there.Y + beside.Y }, beside);
            Draw(batcher, first, part, view, withMasks: true);
        }
        DrawInto(0, part, part);
        Draw(batcher, first, part, view, withMasks: false);
        foreach (var (there, beside) in places) Copy(frame, beside, 0, there);
    }

    /// <summary>The pixels of a part that a box touches, and some around them: what comes into view needs more with each frame.</summary>
    static Rect PixelsOf(in Box box, Rect part, in Matrix3x2 view)
    {
        var pixels = Box.Empty;
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(box.Left, box.Bottom), new(box.Right, box.Bottom), new(box.Right, box.Top), new(box.Left, box.Top)])
            pixels = pixels.With(((Vector2.Transform(corner, view) + Vector2.One) / 2 * part.Size).At(0));
        var last = new Vector3(part.Width - 1, part.Height - 1, 0);
        var (low, high) = (Vector3.Clamp(pixels.Min, default, last), Vector3.Clamp(pixels.Max, default, last));
        var (left, bottom) = ((int)low.X / MaskedStep * MaskedStep, (int)low.Y / MaskedStep * MaskedStep);
        var (right, top) = (Math.Min(part.Width, InSteps((int)high.X + 1)), Math.Min(part.Height, InSteps((int)high.Y + 1)));
        return new(part.X + left, part.Y + bottom, right - left, top - bottom);
    }

    static int InSteps(int side) => (side + MaskedStep - 1) / MaskedStep * MaskedStep;

    /// <summary>It can be as large as the window, and most rooms have no masks.</summary>
    void DropMasked()
    {
        if (masked == null || Clock.FrameNumber - maskedIn < FramesUnmasked) return;
        masked.RemoveNow();
        masked = null;
    }

    void Copy(uint from, Rect part, uint to, Rect place)
    {
        gl.BindFramebuffer(GL.ReadFramebuffer, from);
        gl.BindFramebuffer(GL.DrawFramebuffer, to);
        gl.Scissor((int)place.X, (int)place.Y, (int)place.Width, (int)place.Height);
        gl.BlitFramebuffer((int)part.X, (int)part.Y, (int)part.Right, (int)part.Top, (int)place.X, (int)place.Y, (int)place.Right, (int)place.Top, GL.ColorBufferBit, GL.Nearest);
    }

    public override void Spread(float column, Rect part)
    {
        DrawInto(DrawTarget.Window, part);
        var (from, left, bottom, right, top) = ((int)column, (int)part.X, (int)part.Y, (int)part.Right, (int)part.Top);
        gl.BlitFramebuffer(from, bottom, from + 1, top, left, bottom, right, top, GL.ColorBufferBit, GL.Nearest);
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
            gl.BufferData(GL.ArrayBuffer, room * sizeof(Quad), null, GL.StreamDraw);
        }
        const uint access = GL.MapWrite | GL.MapInvalidateRange | GL.MapUnsynchronized;
        var target = gl.MapBufferRange(GL.ArrayBuffer, used * sizeof(Quad), quads.Length * sizeof(Quad), access);
        quads.CopyTo(new(target, quads.Length));
        gl.UnmapBuffer(GL.ArrayBuffer);
        used += quads.Length;
        return used - quads.Length;
    }

    void Prepare(in DrawState state, in DrawState last, in Matrix3x2 view)
    {
        if (state.Mask != last.Mask || state.IsMask != last.IsMask || state.ForgetsMasks) PrepareMask(state);
        var material = state.Material ?? Material.Plain;
        var program = ProgramOf(material);
        if (program != current)
        {
            program.Use(view);
            current = program;
        }
        if (program.HasValues) program.SetValues(material.Properties, state.Own, this);
        BindToShow(state.Texture);
    }

    void PrepareMask(in DrawState state)
    {
        if (state.ForgetsMasks)
        {
            gl.StencilMask(255);
            gl.ClearStencil(0);
            gl.Clear(GL.StencilBufferBit);
        }
        if (!state.IsMask && state.Mask == MaskInteraction.None)
        {
            StopMasking();
            return;
        }
        gl.Enable(GL.StencilTest);
        var shows = state.IsMask ? GL.False : GL.True;
        gl.ColorMask(shows, shows, shows, shows);
        if (state.IsMask)
        {
            gl.StencilFunc(GL.Always, 1, 255);
            gl.StencilOp(GL.Keep, GL.Keep, GL.Replace);
        }
        else
        {
            gl.StencilFunc(state.Mask == MaskInteraction.Inside ? GL.Equal : GL.NotEqual, 1, 255);
            gl.StencilOp(GL.Keep, GL.Keep, GL.Keep);
        }
    }

    void StopMasking()
    {
        gl.Disable(GL.StencilTest);
        gl.ColorMask(GL.True, GL.True, GL.True, GL.True);
    }

    GLProgram ProgramOf(Material material)
    {
        if (programs.TryGetValue((material.Shader, material.Variant), out var program)) return program;
        return programs[(material.Shader, material.Variant)] = new(gl, material.Shader, material.Keywords);
    }

    public override void Read(DrawTarget target, Rect part, Span<ColorBytes> pixels)
    {
        gl.BindFramebuffer(GL.Framebuffer, target.IsWindow ? 0 : FrameOf(target).Buffer);
        fixed (ColorBytes* begin = pixels)
            gl.ReadPixels((int)part.X, (int)part.Y, (int)part.Width, (int)part.Height, GL.Rgba, GL.UnsignedByte, begin);
        if (!target.IsWindow) Divide(pixels);
        else
            foreach (ref var pixel in pixels) pixel.A = 255;
    }
}
