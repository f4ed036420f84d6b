using Lockwork.Engine.Graphics.Driver;

namespace Lockwork.Engine.Graphics;

/// <summary>How a material is drawn. Names are paths: <c>family/name</c>, and <c>family/variant/name</c> for its variants.</summary>
public sealed class Shader
{
    private Dictionary<string, Property>? properties;

    /// <param name="look">See <see cref="Look"/>; so for the others.</param>
    internal Shader(string name, string look, DrawState state, string option = "", float lineWidth = 0, float lift = 0)
    {
        Name = name;
        Look = look;
        State = state;
        Option = option;
        LineWidth = lineWidth;
        Lift = lift;
    }

    public string Name { get; }

    /// <summary>The file, without extension, that colours each pixel.</summary>
    internal string Look { get; }

    /// <summary>Switches a part of that file on.</summary>
    internal string Option { get; }

    internal DrawState State { get; }

    /// <summary>In pixels of a picture 720 pixels high, and as much more on higher ones; 0 is always one pixel.</summary>
    internal float LineWidth { get; }

    /// <summary>Brings lines nearer to the eye by this part of their distance, so that the surface they lie on doesn't swallow them.</summary>
    internal float Lift { get; }

    /// <summary>Only a picture times a colour: small meshes of such materials can leave together.</summary>
    internal bool IsFlat => Look == "flat";

    internal bool IsGrey => Option == "GREY";

    internal Dictionary<string, Property> Properties => properties ??=
        Property.In(ShaderTable.Source("mesh.vert") + "\n" + ShaderTable.Source(Look + ".frag")).ToDictionary(p => p.Name);

    /// <summary>Null when there is none of this name.</summary>
    public static Shader? Find(string name) => ShaderTable.Find(name);

    public override string ToString() => Name;
}
