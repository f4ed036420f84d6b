using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Lockwork.Engine.Graphics.Driver;

/// <summary>
/// The graphics card of one host, or the software that plays one. Remembers the driver's state, so that only
/// changes are sent, and owns everything that was made on it.
/// </summary>
internal sealed unsafe class GraphicsCard
{
    public const int TextureUnits = 16;

    /// <summary>Bytes made for pictures before dropped ones are looked for.</summary>
    private const long MostBetweenLooks = 256 << 20;

    private const GetPName MostSamples = (GetPName)0x8D57;
    private const GetPName MostAnisotropy = (GetPName)0x84FF;

    // It ends with the host: a late finaliser must not delete the next host's texture of the same number.
    private readonly ConcurrentQueue<CardObject> dropped = new();
    private readonly Dictionary<(Shader, bool), CardProgram> programs = [];
    private readonly Dictionary<BatchLook, CardProgram> batchPrograms = [];
    private readonly uint[] textures = new uint[TextureUnits];
    private readonly uint cameraBuffer;
    private uint program;
    private uint vertexArray;
    private DrawState? state;
    private bool mirrored;
    private long sinceLook;

    public GraphicsCard(GL gl)
    {
        Gl = gl;
        MaxSamples = gl.GetInteger(MostSamples);
        MaxTextureSize = gl.GetInteger(GetPName.MaxTextureSize);
        IsSoftware = gl.GetStringS(StringName.Renderer)?.Contains("pipe", StringComparison.Ordinal) ?? false;
        // Software pays for every sample of a texture; there, the plain filter has to do.
        Anisotropy = !IsSoftware && gl.IsExtensionPresent("GL_EXT_texture_filter_anisotropic")
            ? MathF.Min(8, gl.GetFloat(MostAnisotropy))
            : 1;
        cameraBuffer = gl.GenBuffer();
        ForgetState();
    }

    public GL Gl { get; }

    public bool IsSoftware { get; }

    public int MaxSamples { get; }

    /// <summary>Pixels along a texture's longer side.</summary>
    public int MaxTextureSize { get; }

    /// <summary>How well textures with mipmaps stay sharp on surfaces seen from the side; 1 is not at all.</summary>
    public float Anisotropy { get; }

    /// <summary>Drawing calls since somebody set it to 0.</summary>
    public int DrawCalls { get; set; }

    /// <summary>
    /// The driver made room for a picture that has no pixels of our own. The runtime knows nothing of it, and would let
    /// dropped ones pile up by the gigabyte: now and then it is asked to look for them.
    /// </summary>
    public void NoteMemory(int width, int height, int samples = 1)
    {
        sinceLook += (long)width * height * sizeof(uint) * Math.Max(1, samples);
        if (sinceLook < MostBetweenLooks) return;
        sinceLook = 0;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    public void Release(CardObject thing) => dropped.Enqueue(thing);

    public void DeleteDropped()
    {
        while (dropped.TryDequeue(out CardObject? thing)) thing.Delete();
    }

    /// <summary>After others have talked to the driver.</summary>
    public void ForgetState()
    {
        Array.Clear(textures);
        program = vertexArray = 0;
        state = null;
        mirrored = false;
        Gl.FrontFace(FrontFaceDirection.CW);
        Gl.DepthFunc(DepthFunction.Lequal);
        Gl.Disable(EnableCap.ScissorTest);
        Gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
        Gl.PixelStore(PixelStoreParameter.PackAlignment, 4);
    }

    /// <summary>The shader for meshes with a place of their own.</summary>
    public CardProgram ProgramOf(Material material)
    {
        (Shader, bool) key = (material.Shader, material.HasLayers);
        if (programs.TryGetValue(key, out CardProgram? program)) return program;
        program = CardProgram.ForMeshes(this, material.Shader, layers: key.Item2);
        programs.Add(key, program);
        return program;
    }

    /// <summary>The one for vertices that are in their place already.</summary>
    public CardProgram ProgramOf(BatchLook look)
    {
        if (batchPrograms.TryGetValue(look, out CardProgram? program)) return program;
        program = CardProgram.ForBatch(this, look);
        batchPrograms.Add(look, program);
        return program;
    }

    /// <summary>Where the current framebuffer is drawn to.</summary>
    /// <param name="clip">Clearing keeps to it too.</param>
    public void SetArea(Rect area, bool clip)
    {
        Gl.Viewport((int)area.X, (int)area.Y, (uint)area.Width, (uint)area.Height);
        Switch(EnableCap.ScissorTest, clip);
        if (clip) Gl.Scissor((int)area.X, (int)area.Y, (uint)area.Width, (uint)area.Height);
    }

    /// <summary>Goes through the motions of drawing, and changes no pixel.</summary>
    public void DropPixels(bool on) => Switch(EnableCap.RasterizerDiscard, on);

    public void Clear(Color color)
    {
        Gl.ClearColor(color.R, color.G, color.B, color.A);
        Gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    public void ClearDepth()
    {
        // Clearing only reaches what drawing may write to.
        state = null;
        Gl.DepthMask(true);
        Gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    public void SetLight(StudioLight light)
    {
        Gl.BindBufferBase(BufferTargetARB.UniformBuffer, CardProgram.CameraBlock, cameraBuffer);
        Gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(StudioLight), &light, BufferUsageARB.DynamicDraw);
    }

    /// <summary>From the current framebuffer, the bottom row first.</summary>
    public void ReadPixels(int x, int y, int width, int height, Span<uint> pixels)
    {
        fixed (uint* first = pixels)
            Gl.ReadPixels(x, y, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, first);
    }

    public void Use(uint wanted)
    {
        if (program == wanted) return;
        program = wanted;
        Gl.UseProgram(wanted);
    }

    public void BindVertexArray(uint wanted)
    {
        if (vertexArray == wanted) return;
        vertexArray = wanted;
        Gl.BindVertexArray(wanted);
    }

    public void BindTexture(int unit, uint texture)
    {
        if (textures[unit] == texture) return;
        textures[unit] = texture;
        Gl.ActiveTexture(TextureUnit.Texture0 + unit);
        Gl.BindTexture(TextureTarget.Texture2D, texture);
    }

    /// <summary>On a unit that no shader reads, so that what is bound for drawing stays.</summary>
    public void EditTexture(uint texture)
    {
        Gl.ActiveTexture(TextureUnit.Texture0 + TextureUnits);
        Gl.BindTexture(TextureTarget.Texture2D, texture);
    }

    /// <summary>The driver gives the numbers of deleted things to new ones.</summary>
    public void ForgetTexture(uint texture)
    {
        for (int i = 0; i < textures.Length; i++)
            if (textures[i] == texture) textures[i] = 0;
    }

    /// <inheritdoc cref="ForgetTexture"/>
    public void ForgetVertexArray(uint deleted)
    {
        if (vertexArray == deleted) vertexArray = 0;
    }

    /// <param name="turned">Front faces run the other way: the mesh or the camera is mirrored.</param>
    public void SetState(DrawState wanted, bool turned = false)
    {
        if (state != wanted)
        {
            state = wanted;
            Switch(EnableCap.CullFace, wanted.Culls);
            Switch(EnableCap.DepthTest, wanted.Depth != DepthUse.None);
            Gl.DepthMask(wanted.Depth == DepthUse.TestAndWrite);
            Gl.DepthFunc(wanted.Depth == DepthUse.Covered ? DepthFunction.Greater : DepthFunction.Lequal);
            Gl.DepthRange(wanted.Depth == DepthUse.Behind ? 1 : 0, 1);
            SetBlend(wanted.Blend);
        }
        if (mirrored != turned)
        {
            mirrored = turned;
            Gl.FrontFace(turned ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        }
    }

    private void SetBlend(Blend wanted)
    {
        Switch(EnableCap.Blend, wanted != Blend.None);
        // Alpha adds up, so that a target which began empty ends up as solid as what it shows.
        if (wanted == Blend.Over)
            Gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        else if (wanted == Blend.Add)
            Gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, BlendingFactor.One, BlendingFactor.Zero, BlendingFactor.One);
    }

    private void Switch(EnableCap what, bool on)
    {
        if (on) Gl.Enable(what);
        else Gl.Disable(what);
    }
}
