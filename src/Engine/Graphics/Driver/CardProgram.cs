using System.Numerics;
using Silk.NET.OpenGL;

namespace Lockwork.Engine.Graphics.Driver;

/// <summary>A shader as the driver compiled it, and the values it was last given.</summary>
internal sealed unsafe class CardProgram : CardObject
{
    /// <summary>Where the programs find what is the same for a whole camera.</summary>
    public const uint CameraBlock = 0;

    private readonly uint id;
    private readonly int toClip;
    private readonly int toStudio;
    private readonly int turn;
    private readonly Value[] values;

    private CardProgram(GraphicsCard card, string vertexShader, Shader? shader, string fragmentShader, string[] defines) : base(card)
    {
        id = Link(vertexShader, fragmentShader, defines);
        card.Use(id);
        uint block = card.Gl.GetUniformBlockIndex(id, "Camera");
        if (block != uint.MaxValue) card.Gl.UniformBlockBinding(id, block, CameraBlock);
        toClip = card.Gl.GetUniformLocation(id, "toClip");
        toStudio = card.Gl.GetUniformLocation(id, "toStudio");
        turn = card.Gl.GetUniformLocation(id, "turn");
        values = shader != null ? [.. ValuesOf(shader)] : [];
    }

    /// <param name="layers">With what a player may have done to the surface: software works it out for each pixel, even where there is nothing.</param>
    public static CardProgram ForMeshes(GraphicsCard card, Shader shader, bool layers) =>
        new(card, "mesh.vert", shader, shader.Look + ".frag", [shader.Option, layers ? "LAYERS" : ""]);

    public static CardProgram ForBatch(GraphicsCard card, BatchLook look)
    {
        var program = new CardProgram(card, "batch.vert", null, "flat.frag",
            [$"TEXTURES {look.Textures}", look.Grey ? "GREY" : "", look.Deep ? "DEEP" : ""]);
        int* units = stackalloc int[look.Textures];
        for (int i = 0; i < look.Textures; i++) units[i] = i;
        card.Gl.Uniform1(card.Gl.GetUniformLocation(program.id, "textures"), (uint)look.Textures, units);
        return program;
    }

    public void Use() => Card.Use(id);

    /// <summary>The material's own values, else those given to all shaders, else the shader's.</summary>
    public void SetValues(Material material, Dictionary<string, Vector4> globals)
    {
        for (int i = 0; i < values.Length; i++)
        {
            ref Value value = ref values[i];
            switch (value.Property.Type)
            {
                case PropertyType.Texture:
                    Texture texture = material.GetTexture(value.Property.Name) ?? Texture.White;
                    Card.BindTexture(value.Unit, texture.OnCard(Card));
                    break;
                case PropertyType.Matrix:
                    SetMatrix(value.Location, material.GetMatrix(value.Property.Name));
                    break;
                case PropertyType.Keyword:
                    Send(ref value, material.HasKeyword(value.Property.Name) ? Vector4.One : Vector4.Zero);
                    break;
                default:
                    if (!material.TryGetVector(value.Property.Name, out Vector4 wanted)
                        && !globals.TryGetValue(value.Property.Name, out wanted)) wanted = value.Property.Default;
                    Send(ref value, wanted);
                    break;
            }
        }
    }

    /// <param name="clip">From the mesh to the camera's picture.</param>
    /// <param name="studio">From the mesh to the space in which light is worked out.</param>
    public void SetPlace(in Matrix4x4 clip, in Matrix4x4 studio)
    {
        SetMatrix(toClip, clip);
        if (toStudio < 0 && turn < 0) return;
        SetMatrix(toStudio, studio);
        // Normals stay upright on stretched meshes: the sides of the matrix turned by its own cross products.
        Vector3 x = new(studio.M11, studio.M12, studio.M13);
        Vector3 y = new(studio.M21, studio.M22, studio.M23);
        Vector3 z = new(studio.M31, studio.M32, studio.M33);
        float* rows = stackalloc float[9];
        Vector3 row = Vector3.Cross(y, z);
        float side = Vector3.Dot(x, row) < 0 ? -1 : 1;
        Put(0, row);
        Put(3, Vector3.Cross(z, x));
        Put(6, Vector3.Cross(x, y));
        Card.Gl.UniformMatrix3(turn, 1, false, rows);

        void Put(int at, Vector3 v)
        {
            rows[at] = v.X * side;
            rows[at + 1] = v.Y * side;
            rows[at + 2] = v.Z * side;
        }
    }

    public override void Delete() => Card.Gl.DeleteProgram(id);

    private void Send(ref Value value, Vector4 wanted)
    {
        if (value.Sent == wanted) return;
        value.Sent = wanted;
        switch (value.Property.Type)
        {
            case PropertyType.Vector: Card.Gl.Uniform4(value.Location, wanted); break;
            case PropertyType.Keyword: Card.Gl.Uniform1(value.Location, (int)wanted.X); break;
            default: Card.Gl.Uniform1(value.Location, wanted.X); break;
        }
    }

    private void SetMatrix(int location, Matrix4x4 matrix)
    {
        if (location >= 0) Card.Gl.UniformMatrix4(location, 1, false, &matrix.M11);
    }

    private IEnumerable<Value> ValuesOf(Shader shader)
    {
        int unit = 0;
        foreach (Property property in shader.Properties.Values)
        {
            int location = Card.Gl.GetUniformLocation(id, property.Name);
            if (location < 0) continue;
            var value = new Value(property, location) { Sent = new Vector4(float.NaN) };
            if (property.Type == PropertyType.Texture)
            {
                value.Unit = unit++;
                Card.Gl.Uniform1(location, value.Unit);
            }
            yield return value;
        }
    }

    private uint Link(string vertexShader, string fragmentShader, string[] defines)
    {
        GL gl = Card.Gl;
        uint program = gl.CreateProgram();
        uint vertex = Compile(ShaderType.VertexShader, vertexShader, defines);
        uint fragment = Compile(ShaderType.FragmentShader, fragmentShader, defines);
        gl.AttachShader(program, vertex);
        gl.AttachShader(program, fragment);
        gl.LinkProgram(program);
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"{vertexShader} and {fragmentShader} ({string.Join(" ", defines)}): {gl.GetProgramInfoLog(program)}");
        return program;
    }

    private uint Compile(ShaderType type, string file, string[] defines)
    {
        GL gl = Card.Gl;
        uint shader = gl.CreateShader(type);
        string switches = string.Concat(defines.Where(d => d != "").Select(d => $"#define {d}\n"));
        gl.ShaderSource(shader, $"#version 330 core\n{switches}#line 1\n{ShaderTable.Source(file)}");
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"{file} ({string.Join(" ", defines)}): {gl.GetShaderInfoLog(shader)}");
        return shader;
    }

    private struct Value(Property property, int location)
    {
        public readonly Property Property = property;
        public readonly int Location = location;
        public int Unit;
        public Vector4 Sent;
    }
}
