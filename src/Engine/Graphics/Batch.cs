using System.Numerics;
using System.Runtime.InteropServices;
using Lockwork.Engine.Graphics.Driver;
using Silk.NET.OpenGL;

namespace Lockwork.Engine.Graphics;

/// <summary>A vertex that is in its place already.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
internal struct FlatVertex
{
    /// <summary>In the camera's clip space.</summary>
    public Vector4 Place;
    public Vector2 Uv;
    public PackedTint Tint;

    /// <summary>Which texture of the batch.</summary>
    public ushort Slot;

    /// <summary>1 takes the colour out.</summary>
    public ushort Grey;
}

/// <summary>
/// Flat triangles on their way to the driver. They leave together, each over those before it, as soon as something comes
/// that has to be drawn in another way.
/// </summary>
internal sealed unsafe class Batch
{
    /// <summary>As far as a short index reaches.</summary>
    private const int MostVertices = ushort.MaxValue + 1;

    /// <summary>
    /// Of a single texture, this much leaves at a time: it is still in the processor's cache when the driver reads it.
    /// Several textures gather for longer, as they are sorted to leave in fewer calls.
    /// </summary>
    private const int MostOfOneTexture = 4096;

    /// <summary>
    /// Vertices that the driver may gather. Software draws a whole frame at its end, on other threads, which would be idle
    /// until then: from here on it is worth going over the screen once more.
    /// </summary>
    private const int MostWaiting = 12_000;

    private readonly GraphicsCard card;
    private readonly uint array;
    private readonly uint vertexBuffer;
    private readonly uint indexBuffer;
    private readonly Texture[] textures = new Texture[GraphicsCard.TextureUnits];

    /// <summary>Those textures as the driver knows them: it keeps them for this frame, whatever the game does meanwhile.</summary>
    private readonly uint[] numbers = new uint[GraphicsCard.TextureUnits];
    private readonly TextureOrder order = new();
    private FlatVertex[] vertices = new FlatVertex[4096];
    private ushort[] indices = new ushort[6144];
    private DrawState state;
    private int vertexCount;
    private int indexCount;
    private int textureCount;
    private int waiting;
    private bool hasGrey;
    private bool isDeep;

    public Batch(GraphicsCard card)
    {
        this.card = card;
        GL gl = card.Gl;
        array = gl.GenVertexArray();
        vertexBuffer = gl.GenBuffer();
        indexBuffer = gl.GenBuffer();
        card.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        Declare(0, 4, VertexAttribPointerType.Float, nameof(FlatVertex.Place));
        Declare(1, 2, VertexAttribPointerType.Float, nameof(FlatVertex.Uv));
        Declare(2, 4, VertexAttribPointerType.UnsignedShort, nameof(FlatVertex.Tint));
        Declare(3, 2, VertexAttribPointerType.UnsignedShort, nameof(FlatVertex.Slot));

        void Declare(uint attribute, int count, VertexAttribPointerType type, string field)
        {
            gl.EnableVertexAttribArray(attribute);
            gl.VertexAttribPointer(attribute, count, type, false, (uint)sizeof(FlatVertex),
                (void*)Marshal.OffsetOf<FlatVertex>(field));
        }
    }

    /// <summary>Room for some triangles; what doesn't go with them has left when this returns.</summary>
    /// <param name="deep">They are seen in perspective.</param>
    /// <param name="first">The number of the first new vertex, to be added to each index.</param>
    public void Add(Shader shader, Texture texture, bool deep, int newVertices, int newIndices,
        out Span<FlatVertex> vertices, out Span<ushort> indices, out int first, out ushort slot)
    {
        int most = textureCount == 1 && textures[0] == texture ? MostOfOneTexture : MostVertices;
        if (shader.State != state || vertexCount + newVertices > most) Flush();
        state = shader.State;
        slot = (ushort)SlotOf(texture);
        hasGrey |= shader.IsGrey;
        isDeep |= deep;
        Grow(ref this.vertices, vertexCount + newVertices);
        Grow(ref this.indices, indexCount + newIndices);
        order.Add(slot, newVertices, newIndices);
        first = vertexCount;
        vertices = this.vertices.AsSpan(vertexCount, newVertices);
        indices = this.indices.AsSpan(indexCount, newIndices);
        vertexCount += newVertices;
        indexCount += newIndices;
    }

    /// <summary>Draws what has gathered.</summary>
    public void Flush()
    {
        if (indexCount > 0) Send();
        if (waiting >= MostWaiting) Hurry();
        vertexCount = indexCount = textureCount = 0;
        hasGrey = isDeep = false;
        order.Clear();
        Array.Clear(textures);
    }

    /// <summary>Else the driver waits for the whole picture.</summary>
    public void Hurry()
    {
        waiting = 0;
        card.Gl.Flush();
    }

    /// <summary>The driver has nothing more to draw.</summary>
    public void BeginFrame() => waiting = 0;

    private void Send()
    {
        bool sorted = textureCount > 1 && !isDeep && order.Sort(vertices, indices.AsSpan(0, indexCount));
        card.SetState(state);
        card.BindVertexArray(array);
        Upload(BufferTargetARB.ArrayBuffer, vertexBuffer, vertices.AsSpan(0, vertexCount));
        Upload(BufferTargetARB.ElementArrayBuffer, indexBuffer, (sorted ? order.Indices : indices)[..indexCount]);
        ReadOnlySpan<uint> all = numbers.AsSpan(0, textureCount);
        if (sorted)
        {
            foreach (ref readonly TextureOrder.Pass pass in order.Passes)
                Draw(pass.Texture == TextureOrder.Pass.Any ? all : numbers.AsSpan(pass.Texture, 1), pass.First, pass.Count);
        }
        else Draw(all, 0, indexCount);
        waiting += vertexCount;
    }

    private void Draw(ReadOnlySpan<uint> among, int firstIndex, int count)
    {
        for (int i = 0; i < among.Length; i++) card.BindTexture(i, among[i]);
        bool plain = among.Length == 1 && among[0] == Texture.White.OnCard(card);
        int choice = plain ? 0 : (int)BitOperations.RoundUpToPowerOf2((uint)among.Length);
        card.ProgramOf(new BatchLook(choice, hasGrey, isDeep)).Use();
        card.Gl.DrawElements(PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedShort, (void*)(firstIndex * sizeof(ushort)));
        card.DrawCalls++;
    }

    private void Upload<T>(BufferTargetARB target, uint buffer, ReadOnlySpan<T> data) where T : unmanaged
    {
        card.Gl.BindBuffer(target, buffer);
        card.Gl.BufferData(target, data, BufferUsageARB.StreamDraw);
    }

    private int SlotOf(Texture texture)
    {
        // The one just used is the likeliest.
        for (int i = textureCount - 1; i >= 0; i--)
            if (textures[i] == texture && !texture.HasNewPixels) return i;
        // What was drawn so far needs the old pixels.
        if (textureCount == textures.Length || texture.HasNewPixels) Flush();
        textures[textureCount] = texture;
        numbers[textureCount] = texture.OnCard(card);
        return textureCount++;
    }

    private static void Grow<T>(ref T[] array, int wanted)
    {
        if (array.Length < wanted) Array.Resize(ref array, Math.Max(wanted, array.Length * 2));
    }
}
