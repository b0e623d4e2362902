using System.Text;

namespace Wrenfold.Engine;

/// <summary>
/// The part of OpenGL 3.3 that is used here. A package that knows all of it would take five megabytes of memory, and time
/// at each start.
/// </summary>
sealed unsafe class GL(Func<string, nint> find)
{
    internal const byte True = 1, False = 0;

    internal const uint ColorBufferBit = 0x4000, StencilBufferBit = 0x400;
    internal const uint Triangles = 4, UnsignedByte = 0x1401, UnsignedShort = 0x1403, Float = 0x1406;
    internal const uint Blend = 0xBE2, ScissorTest = 0xC11, StencilTest = 0xB90;
    internal const uint One = 1, OneMinusSrcAlpha = 0x303;
    internal const uint Equal = 0x202, NotEqual = 0x205, Always = 0x207, Keep = 0x1E00, Replace = 0x1E01;
    internal const uint UnpackAlignment = 0xCF5, PackAlignment = 0xD05;

    internal const uint ArrayBuffer = 0x8892, ElementArrayBuffer = 0x8893, StreamDraw = 0x88E0, StaticDraw = 0x88E4;
    internal const uint MapWrite = 2, MapInvalidateRange = 4, MapUnsynchronized = 0x20;

    internal const uint Texture2D = 0xDE1, Texture0 = 0x84C0, Rgba = 0x1908;
    internal const uint MagFilter = 0x2800, MinFilter = 0x2801, WrapS = 0x2802, WrapT = 0x2803, MaxLevel = 0x813D, LodBias = 0x8501;
    internal const int Rgba8 = 0x8058, Nearest = 0x2600, Linear = 0x2601, LinearMipmapLinear = 0x2703, Repeat = 0x2901, ClampToEdge = 0x812F;

    internal const uint Framebuffer = 0x8D40, ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9, Renderbuffer = 0x8D41;
    internal const uint ColorAttachment0 = 0x8CE0, DepthStencilAttachment = 0x821A, Depth24Stencil8 = 0x88F0;

    internal const uint FragmentShader = 0x8B30, VertexShader = 0x8B31, CompileStatus = 0x8B81, LinkStatus = 0x8B82;

    internal readonly delegate* unmanaged<uint, void> ActiveTexture = (delegate* unmanaged<uint, void>)find("glActiveTexture");
    internal readonly delegate* unmanaged<uint, uint, void> AttachShader = (delegate* unmanaged<uint, uint, void>)find("glAttachShader");
    internal readonly delegate* unmanaged<uint, uint, void> BindBuffer = (delegate* unmanaged<uint, uint, void>)find("glBindBuffer");
    internal readonly delegate* unmanaged<uint, uint, void> BindFramebuffer = (delegate* unmanaged<uint, uint, void>)find("glBindFramebuffer");
    internal readonly delegate* unmanaged<uint, uint, void> BindRenderbuffer = (delegate* unmanaged<uint, uint, void>)find("glBindRenderbuffer");
    internal readonly delegate* unmanaged<uint, uint, void> BindTexture = (delegate* unmanaged<uint, uint, void>)find("glBindTexture");
    internal readonly delegate* unmanaged<uint, void> BindVertexArray = (delegate* unmanaged<uint, void>)find("glBindVertexArray");
    internal readonly delegate* unmanaged<uint, uint, void> BlendFunc = (delegate* unmanaged<uint, uint, void>)find("glBlendFunc");
    internal readonly delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> BlitFramebuffer
        = (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)find("glBlitFramebuffer");
    internal readonly delegate* unmanaged<uint, nint, void*, uint, void> BufferData = (delegate* unmanaged<uint, nint, void*, uint, void>)find("glBufferData");
    internal readonly delegate* unmanaged<uint, void> Clear = (delegate* unmanaged<uint, void>)find("glClear");
    internal readonly delegate* unmanaged<float, float, float, float, void> ClearColor = (delegate* unmanaged<float, float, float, float, void>)find("glClearColor");
    internal readonly delegate* unmanaged<int, void> ClearStencil = (delegate* unmanaged<int, void>)find("glClearStencil");
    internal readonly delegate* unmanaged<byte, byte, byte, byte, void> ColorMask = (delegate* unmanaged<byte, byte, byte, byte, void>)find("glColorMask");
    internal readonly delegate* unmanaged<uint, void> CompileShader = (delegate* unmanaged<uint, void>)find("glCompileShader");
    internal readonly delegate* unmanaged<uint> CreateProgram = (delegate* unmanaged<uint>)find("glCreateProgram");
    internal readonly delegate* unmanaged<uint, uint> CreateShader = (delegate* unmanaged<uint, uint>)find("glCreateShader");
    internal readonly delegate* unmanaged<int, uint*, void> DeleteFramebuffers = (delegate* unmanaged<int, uint*, void>)find("glDeleteFramebuffers");
    internal readonly delegate* unmanaged<int, uint*, void> DeleteRenderbuffers = (delegate* unmanaged<int, uint*, void>)find("glDeleteRenderbuffers");
    internal readonly delegate* unmanaged<uint, void> DeleteShader = (delegate* unmanaged<uint, void>)find("glDeleteShader");
    internal readonly delegate* unmanaged<int, uint*, void> DeleteTextures = (delegate* unmanaged<int, uint*, void>)find("glDeleteTextures");
    internal readonly delegate* unmanaged<uint, uint, void> DetachShader = (delegate* unmanaged<uint, uint, void>)find("glDetachShader");
    internal readonly delegate* unmanaged<uint, void> Disable = (delegate* unmanaged<uint, void>)find("glDisable");
    internal readonly delegate* unmanaged<uint, uint, uint, int, uint, void*, int, void> DrawRangeElementsBaseVertex
        = (delegate* unmanaged<uint, uint, uint, int, uint, void*, int, void>)find("glDrawRangeElementsBaseVertex");
    internal readonly delegate* unmanaged<uint, void> Enable = (delegate* unmanaged<uint, void>)find("glEnable");
    internal readonly delegate* unmanaged<uint, void> EnableVertexAttribArray = (delegate* unmanaged<uint, void>)find("glEnableVertexAttribArray");
    internal readonly delegate* unmanaged<uint, uint, uint, uint, void> FramebufferRenderbuffer
        = (delegate* unmanaged<uint, uint, uint, uint, void>)find("glFramebufferRenderbuffer");
    internal readonly delegate* unmanaged<uint, uint, uint, uint, int, void> FramebufferTexture2D
        = (delegate* unmanaged<uint, uint, uint, uint, int, void>)find("glFramebufferTexture2D");
    internal readonly delegate* unmanaged<int, uint*, void> GenBuffers = (delegate* unmanaged<int, uint*, void>)find("glGenBuffers");
    internal readonly delegate* unmanaged<int, uint*, void> GenFramebuffers = (delegate* unmanaged<int, uint*, void>)find("glGenFramebuffers");
    internal readonly delegate* unmanaged<int, uint*, void> GenRenderbuffers = (delegate* unmanaged<int, uint*, void>)find("glGenRenderbuffers");
    internal readonly delegate* unmanaged<int, uint*, void> GenTextures = (delegate* unmanaged<int, uint*, void>)find("glGenTextures");
    internal readonly delegate* unmanaged<int, uint*, void> GenVertexArrays = (delegate* unmanaged<int, uint*, void>)find("glGenVertexArrays");
    internal readonly delegate* unmanaged<uint, void> GenerateMipmap = (delegate* unmanaged<uint, void>)find("glGenerateMipmap");
    internal readonly delegate* unmanaged<uint, int, int*, byte*, void> GetProgramInfoLog
        = (delegate* unmanaged<uint, int, int*, byte*, void>)find("glGetProgramInfoLog");
    internal readonly delegate* unmanaged<uint, uint, int*, void> GetProgramiv = (delegate* unmanaged<uint, uint, int*, void>)find("glGetProgramiv");
    internal readonly delegate* unmanaged<uint, int, int*, byte*, void> GetShaderInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)find("glGetShaderInfoLog");
    internal readonly delegate* unmanaged<uint, uint, int*, void> GetShaderiv = (delegate* unmanaged<uint, uint, int*, void>)find("glGetShaderiv");
    internal readonly delegate* unmanaged<uint, byte*, int> GetUniformLocation = (delegate* unmanaged<uint, byte*, int>)find("glGetUniformLocation");
    internal readonly delegate* unmanaged<uint, void> LinkProgram = (delegate* unmanaged<uint, void>)find("glLinkProgram");
    internal readonly delegate* unmanaged<uint, nint, nint, uint, void*> MapBufferRange = (delegate* unmanaged<uint, nint, nint, uint, void*>)find("glMapBufferRange");
    internal readonly delegate* unmanaged<uint, int, void> PixelStorei = (delegate* unmanaged<uint, int, void>)find("glPixelStorei");
    internal readonly delegate* unmanaged<int, int, int, int, uint, uint, void*, void> ReadPixels
        = (delegate* unmanaged<int, int, int, int, uint, uint, void*, void>)find("glReadPixels");
    internal readonly delegate* unmanaged<void> ReleaseShaderCompiler = (delegate* unmanaged<void>)find("glReleaseShaderCompiler");
    internal readonly delegate* unmanaged<uint, uint, int, int, void> RenderbufferStorage
        = (delegate* unmanaged<uint, uint, int, int, void>)find("glRenderbufferStorage");
    internal readonly delegate* unmanaged<int, int, int, int, void> Scissor = (delegate* unmanaged<int, int, int, int, void>)find("glScissor");
    internal readonly delegate* unmanaged<uint, int, byte**, int*, void> ShaderSource = (delegate* unmanaged<uint, int, byte**, int*, void>)find("glShaderSource");
    internal readonly delegate* unmanaged<uint, int, uint, void> StencilFunc = (delegate* unmanaged<uint, int, uint, void>)find("glStencilFunc");
    internal readonly delegate* unmanaged<uint, void> StencilMask = (delegate* unmanaged<uint, void>)find("glStencilMask");
    internal readonly delegate* unmanaged<uint, uint, uint, void> StencilOp = (delegate* unmanaged<uint, uint, uint, void>)find("glStencilOp");
    internal readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexImage2D
        = (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)find("glTexImage2D");
    internal readonly delegate* unmanaged<uint, uint, float, void> TexParameterf = (delegate* unmanaged<uint, uint, float, void>)find("glTexParameterf");
    internal readonly delegate* unmanaged<uint, uint, int, void> TexParameteri = (delegate* unmanaged<uint, uint, int, void>)find("glTexParameteri");
    internal readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexSubImage2D
        = (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)find("glTexSubImage2D");
    internal readonly delegate* unmanaged<int, float, void> Uniform1f = (delegate* unmanaged<int, float, void>)find("glUniform1f");
    internal readonly delegate* unmanaged<int, int, void> Uniform1i = (delegate* unmanaged<int, int, void>)find("glUniform1i");
    internal readonly delegate* unmanaged<int, int, float*, void> Uniform4fv = (delegate* unmanaged<int, int, float*, void>)find("glUniform4fv");
    internal readonly delegate* unmanaged<int, int, byte, float*, void> UniformMatrix3x2fv
        = (delegate* unmanaged<int, int, byte, float*, void>)find("glUniformMatrix3x2fv");
    internal readonly delegate* unmanaged<uint, byte> UnmapBuffer = (delegate* unmanaged<uint, byte>)find("glUnmapBuffer");
    internal readonly delegate* unmanaged<uint, void> UseProgram = (delegate* unmanaged<uint, void>)find("glUseProgram");
    internal readonly delegate* unmanaged<uint, int, uint, byte, int, void*, void> VertexAttribPointer
        = (delegate* unmanaged<uint, int, uint, byte, int, void*, void>)find("glVertexAttribPointer");
    internal readonly delegate* unmanaged<int, int, int, int, void> Viewport = (delegate* unmanaged<int, int, int, int, void>)find("glViewport");

    internal uint Make(delegate* unmanaged<int, uint*, void> generate)
    {
        uint made;
        generate(1, &made);
        return made;
    }

    internal void Delete(delegate* unmanaged<int, uint*, void> delete, uint made) => delete(1, &made);

    internal int FindUniform(uint program, string name)
    {
        fixed (byte* begin = Encoding.UTF8.GetBytes(name + '\0')) return GetUniformLocation(program, begin);
    }

    internal void SetText(uint shader, string text)
    {
        var length = Encoding.UTF8.GetByteCount(text);
        fixed (byte* begin = Encoding.UTF8.GetBytes(text)) ShaderSource(shader, 1, &begin, &length);
    }
}
