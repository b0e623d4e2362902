/*
 * Builds one linked OpenGL program from a shader's text and feeds it its uniforms. The constructor
 * compiles both stages, links them, and keeps the locations that drawing will write to. GLDevice
 * holds one program per shader and variant; when a draw switches to it, Use comes first, then
 * SetValues for each run of quads if HasValues. That order matters, because OpenGL writes uniforms
 * to the program in use.
 */
using System.Text;

namespace Wrenfold.Engine;

/// <summary>A shader as the device runs it, with what every shader gets around its own text.</summary>
sealed unsafe class GLProgram
{
    /// <summary>
    /// The four locations match those that GLDevice.AddCornerLayout sets up. _Color is multiplied
    /// by its alpha here, so (1, 0.5, 0, 0.5) tints with (0.5, 0.25, 0, 0.5). It is set only
    /// through the shader's properties: a shader that does not list it leaves it at zero, and the
    /// tint with it.
    /// </summary>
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

    /// <summary>
    /// Nothing sets "shown", so it reads unit 0, where GLDevice binds the run's own texture.
    /// PICTURE takes a place within a part: with a _Part of (0.5, 0, 0.25, 0.25), the place (1, 1)
    /// becomes (0.75, 0.25). The empty last line ends the #line directive before the shader's text
    /// begins.
    /// </summary>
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

    /// <summary>
    /// The shader's text has to define paint(). The line break in front keeps a closing // comment
    /// in that text from swallowing main.
    /// </summary>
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
        // GLSL wants #version ahead of all else, and the keywords must be defined before the
        // shader's text can test them.
        var pixels = "#version 330 core\n" + string.Concat(keywords.Select(static keyword => $"#define {keyword}\n")) + PixelBegin + shader.Source + PixelEnd;
        var corner = Compile(GL.VertexShader, CornerText, shader.Name);
        var pixel = Compile(GL.FragmentShader, pixels, shader.Name);
        gl.AttachShader(program, corner);
        gl.AttachShader(program, pixel);
        gl.LinkProgram(program);
        Check(program, GL.LinkStatus, gl.GetProgramiv, gl.GetProgramInfoLog, shader.Name);
        Drop(corner);
        Drop(pixel);
        // Software drivers keep several megabytes for the next one to compile. Older ones do not know this function.
        if (gl.ReleaseShaderCompiler != null) gl.ReleaseShaderCompiler();
        gl.UseProgram(program);
        view = gl.FindUniform(program, "view");
        lightPlaces = gl.FindUniform(program, "lightPlaces");
        lightColors = gl.FindUniform(program, "lightColors");
        var unit = 0;
        foreach (var property in shader.Properties)
        {
            var location = gl.FindUniform(program, property.Name);
            // The linker drops uniforms that the shader does not use; skipping them saves a
            // texture unit and a write per run.
            if (location < 0) continue;
            if (property.Kind != PropertyKind.Texture)
            {
                values.Add(new(property, location, -1, -1));
                continue;
            }
            // Counted up before use, so the first texture gets unit 1 and unit 0 stays with
            // "shown".
            gl.Uniform1i(location, ++unit);
            values.Add(new(property, location, gl.FindUniform(program, property.Name + "_Part"), unit));
        }
    }

    /// <summary>Attached, it would stay for as long as the program.</summary>
    void Drop(uint part)
    {
        gl.DetachShader(program, part);
        gl.DeleteShader(part);
    }

    uint Compile(uint type, string text, string name)
    {
        var part = gl.CreateShader(type);
        gl.SetText(part, text);
        gl.CompileShader(part);
        Check(part, GL.CompileStatus, gl.GetShaderiv, gl.GetShaderInfoLog, name);
        return part;
    }

    static void Check(uint part, uint step, delegate* unmanaged<uint, uint, int*, void> tell, delegate* unmanaged<uint, int, int*, byte*, void> explain, string name)
    {
        int value;
        tell(part, step, &value);
        if (value != 0) return;
        // A longer log is cut to fit. The second call overwrites value with the length written,
        // which bounds the decoding.
        var text = stackalloc byte[1024];
        explain(part, 1024, &value, text);
        throw new InvalidDataException($"The shader \"{name}\" does not work: {Encoding.UTF8.GetString(text, value).Split('\n')[0].Trim()}");
    }

    internal bool HasValues => values.Count > 0;

    internal void Use(in Matrix3x2 toView)
    {
        gl.UseProgram(program);
        // The six floats lie in memory as three pairs, just as mat3x2 has three columns of two, so
        // nothing is transposed.
        fixed (float* begin = &toView.M11) gl.UniformMatrix3x2fv(view, 1, GL.False, begin);
        if (lightPlaces < 0) return;
        fixed (Vector4* places = SceneLight.Places, colors = SceneLight.Colors)
        {
            gl.Uniform4fv(lightPlaces, SceneLight.Most, (float*)places);
            gl.Uniform4fv(lightColors, SceneLight.Most, (float*)colors);
        }
    }

    /// <summary>The display's own values come before those of its material, and these before the shader's.</summary>
    internal void SetValues(Properties material, Properties? own, GLDevice device)
    {
        foreach (var value in values)
        {
            var number = value.Property.Number;
            // Chosen for each property by itself: own values may replace one and leave the next to
            // the material.
            var from = own != null && own.Has(number) ? own : material.Has(number) ? material : null;
            var vector = from?.Vector(number) ?? value.Property.Default;
            switch (value.Property.Kind)
            {
                case PropertyKind.Float or PropertyKind.Range:
                    gl.Uniform1f(value.Location, vector.X);
                    break;
                case PropertyKind.Texture:
                    var texture = from?.Texture(number).Texture.Live() ?? Texture.White;
                    // This passes through unit 0 and changes what is bound there, so
                    // GLDevice.Prepare binds the run's texture only after SetValues.
                    device.BindBeside(texture, value.Unit);
                    // For a texture the vector holds its part, offset first and then size, as
                    // PICTURE reads it.
                    gl.Uniform4fv(value.Part, 1, &vector.X);
                    break;
                default:
                    gl.Uniform4fv(value.Location, 1, &vector.X);
                    break;
            }
        }
    }
}
