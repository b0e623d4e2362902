using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Wrenfold.Engine;

/// <summary>A shader as the device runs it, with what every shader gets around its own text.</summary>
sealed unsafe class GLProgram
{
    const string CornerText = """
        #version 330 core
        layout(location = 0) in vec2 cornerPlace;
        layout(location = 1) in vec2 cornerPicture;
        layout(location = 2) in vec2 cornerOwn;
        layout(location = 3) in vec4 cornerTint;
        uniform mat3x2 view;
        uniform vec4 _Color;
        out vec2 world, place, own;
        out vec4 tint;
        void main()
        {
            world = cornerPlace;
            place = cornerPicture;
            own = cornerOwn;
            tint = cornerTint * vec4(_Color.rgb * _Color.a, _Color.a);
            gl_Position = vec4(view * vec3(cornerPlace, 1), 0, 1);
        }
        """;

    const string PixelBegin = """
        in vec2 world, place, own;
        in vec4 tint;
        out vec4 result;
        uniform sampler2D shown;
        vec4 picture(vec2 at) { return texture(shown, at); }
        vec4 withAlpha(vec4 color) { return vec4(color.rgb * color.a, color.a); }
        #define PICTURE(name, at) texture(name, (at) * name##_Part.zw + name##_Part.xy)
        #line 1

        """;

    const string PixelEnd = "\nvoid main() { result = paint(); }\n";

    readonly record struct Value(ShaderProperty Property, int Location, int Part, int Unit);

    readonly GL gl;
    readonly uint program;
    readonly int view, lightPlaces, lightColors;
    readonly List<Value> values = [];

    internal GLProgram(GL gl, Shader shader, string[] keywords)
    {
        this.gl = gl;
        program = gl.CreateProgram();
        var pixels = "#version 330 core\n" + string.Concat(keywords.Select(static keyword => $"#define {keyword}\n")) + PixelBegin + shader.Source + PixelEnd;
        var corner = Compile(ShaderType.VertexShader, CornerText, shader.Name);
        var pixel = Compile(ShaderType.FragmentShader, pixels, shader.Name);
        gl.AttachShader(program, corner);
        gl.AttachShader(program, pixel);
        gl.LinkProgram(program);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidDataException($"The shader \"{shader.Name}\" does not work: {FirstLine(gl.GetProgramInfoLog(program))}");
        gl.DeleteShader(corner);
        gl.DeleteShader(pixel);
        // Software drivers keep several megabytes for the next one to compile.
        gl.ReleaseShaderCompiler();
        gl.UseProgram(program);
        view = gl.GetUniformLocation(program, "view");
        lightPlaces = gl.GetUniformLocation(program, "lightPlaces");
        lightColors = gl.GetUniformLocation(program, "lightColors");
        var unit = 0;
        foreach (var property in shader.Properties)
        {
            var location = gl.GetUniformLocation(program, property.Name);
            if (location < 0) continue;
            if (property.Kind != PropertyKind.Texture)
            {
                values.Add(new(property, location, -1, -1));
                continue;
            }
            gl.Uniform1(location, ++unit);
            values.Add(new(property, location, gl.GetUniformLocation(program, property.Name + "_Part"), unit));
        }
    }

    uint Compile(ShaderType type, string text, string name)
    {
        var part = gl.CreateShader(type);
        gl.ShaderSource(part, text);
        gl.CompileShader(part);
        if (gl.GetShader(part, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidDataException($"The shader \"{name}\" does not work: {FirstLine(gl.GetShaderInfoLog(part))}");
        return part;
    }

    static string FirstLine(string log) => log.Split('\n')[0].Trim();

    internal bool HasValues => values.Count > 0;

    internal void Use(in Matrix3x2 toView)
    {
        gl.UseProgram(program);
        fixed (float* begin = &toView.M11) gl.UniformMatrix3x2(view, 1, false, begin);
        if (lightPlaces < 0) return;
        gl.Uniform4(lightPlaces, SceneLight.Most, MemoryMarshal.Cast<Vector4, float>(SceneLight.Places));
        gl.Uniform4(lightColors, SceneLight.Most, MemoryMarshal.Cast<Vector4, float>(SceneLight.Colors));
    }

    /// <summary>The display's own values come before those of its material, and these before the shader's.</summary>
    internal void SetValues(Properties material, Properties? own, GLDevice device)
    {
        foreach (var value in values)
        {
            var number = value.Property.Number;
            var from = own != null && own.Has(number) ? own : material.Has(number) ? material : null;
            var vector = from?.Vector(number) ?? value.Property.Default;
            switch (value.Property.Kind)
            {
                case PropertyKind.Float or PropertyKind.Range:
                    gl.Uniform1(value.Location, vector.X);
                    break;
                case PropertyKind.Texture:
                    var texture = from?.Texture(number).Texture.Live() ?? Texture.White;
                    device.BindBeside(texture, value.Unit);
                    gl.Uniform4(value.Part, vector);
                    break;
                default:
                    gl.Uniform4(value.Location, vector);
                    break;
            }
        }
    }
}
