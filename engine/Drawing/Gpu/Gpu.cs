/*
 * Keeps what drawing needs on the card and makes it when it is first asked for: programs, meshes
 * and pictures each have a dictionary that later requests read. BeginPicture advances the picture
 * number; MeshOf and TextureOf stamp it on what they hand out, so that ClearUp can tell what has
 * lain idle. A material's shader or a picture that fails is replaced by something plain or left
 * out, with one warning per name. Draw and DrawQuads report to Count, whose sums BeginPicture sets
 * back to zero. The OpenGL context has to be current wherever this is used.
 */
using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>The graphics card and all that lies on it. What fails there is named once in the log and shown plainly.</summary>
internal sealed unsafe class Gpu : IDisposable
{
    /// <summary>What was drawn during so many pictures is not given up.</summary>
    public const int PATIENCE = 120;

    /// <summary>
    /// Three kinds of key share this: two file names from Shader, a material's shader name with
    /// "Model" or "Depth" from ModelShader, and such a name with the vertex file from CoverShader.
    /// </summary>
    private readonly Dictionary<(string First, string Second, string Defines), Shader> shaders = [];
    private readonly Dictionary<Mesh, GpuMesh> meshes = [];
    private readonly Dictionary<Picture, GpuPicture> pictures = [];
    /// <summary>
    /// Filled by CoverShader alone; after a failure ModelShader stores the plain program under the
    /// same key instead.
    /// </summary>
    private readonly HashSet<(string First, string Second, string Defines)> broken = [];
    private readonly HashSet<string> told = [];
    private readonly bool hasStorage;
    private readonly uint white, clear, quad;

    public Gpu(GL gl)
    {
        Gl = gl;
        Name = gl.GetStringS(StringName.Renderer) ?? "";
        IsSoftware = Name.Contains("llvmpipe") || Name.Contains("softpipe") || Name.Contains("SwiftShader") || Name.Contains("GDI")
            || Name.Contains("Basic Render");
        hasStorage = gl.IsExtensionPresent("GL_ARB_texture_storage");
        white = OneColour(0xffffffff);
        clear = OneColour(0);
        quad = gl.GenVertexArray();
        // The index buffer bound next becomes part of this vertex array, so DrawQuads has to bind
        // only the array. The six indices make the triangles 0-1-3 and 0-3-2 out of four corner
        // numbers.
        gl.BindVertexArray(quad);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        gl.BufferData<byte>(BufferTargetARB.ElementArrayBuffer, [0, 1, 3, 0, 3, 2], BufferUsageARB.StaticDraw);
        Things = new(gl);
        Plates = new(gl);
        // The property starts as false, just as culling starts switched off in OpenGL, so this
        // first change reaches the card.
        HidesBacks = true;
        gl.FrontFace(FrontFaceDirection.CW); // a left-handed world
        gl.DepthFunc(DepthFunction.Lequal);
        // Rows follow each other without padding; with the usual alignment of 4 a row of 3 bytes
        // would be taken for 4.
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
    }

    public GL Gl { get; }
    public string Name { get; }
    public bool IsSoftware { get; }
    public ThingBuffer Things { get; }
    public PlateStore Plates { get; }

    /// <summary>Of the picture that is being drawn.</summary>
    public int Calls { get; private set; }
    public int Triangles { get; private set; }
    public long Pictures { get; private set; }

    /// <summary>Triangles that turn their back are left out.</summary>
    public bool HidesBacks
    {
        get;
        set
        {
            // An equal value makes no call, so culling has to be switched through this property
            // only; a direct Enable or Disable would leave it out of step with the card.
            if (field == value) return;
            field = value;
            if (value) Gl.Enable(EnableCap.CullFace);
            else Gl.Disable(EnableCap.CullFace);
        }
    }

    /// <summary>Draws only there, until the scissors are put away.</summary>
    public void KeepTo(PixelArea part)
    {
        // The scissor test limits clearing as well as drawing, so it has to be off before a whole
        // plate is cleared.
        Gl.Enable(EnableCap.ScissorTest);
        Gl.Scissor(part.X, part.Y, (uint)part.Width, (uint)part.Height);
    }

    public void BeginPicture()
    {
        Pictures++;
        Plates.BeginPicture(Pictures);
        (Calls, Triangles) = (0, 0);
    }

    /// <summary>A program made of the engine's own files.</summary>
    public Shader Shader(string vertex, string fragment, string defines = "")
    {
        // Other defines make another program. Nothing is caught here: a failure reaches the
        // caller, and no entry is stored.
        var key = (vertex, fragment, defines);
        if (shaders.TryGetValue(key, out var shader)) return shader;
        return shaders[key] = new(Gl, fragment, ShaderText.Assemble(vertex, defines), ShaderText.Assemble(fragment, defines));
    }

    /// <summary>What a material's own shader says; null where it has none or it is broken.</summary>
    public ShaderText? TextOf(Material material)
    {
        var text = ShaderText.Find(material.Shader);
        if (text == null && material.Shader is not ("Plastic" or "Sprite"))
            Complain(material.Shader, $"There is no shader {material.Shader}.glsl; its things are shown as plain plastic");
        return text;
    }

    /// <summary>A model's program for a material, or that of plain plastic if it cannot be made.</summary>
    public Shader ModelShader(Material material, string defines, bool onlyDepth, bool isDense = false)
    {
        var text = TextOf(material);
        // A cover shader is meant for flat pictures, so for a model it counts as none. Materials
        // without a text share the empty name in the key and so the same plain programs.
        if (text is { IsCover: true }) text = null;
        var key = (text == null ? "" : material.Shader, onlyDepth ? "Depth" : "Model", defines);
        if (shaders.TryGetValue(key, out var shader)) return shader;
        try
        {
            return shaders[key] = Make(text);
        }
        catch (ShaderException mistake) when (text != null)
        {
            Complain(material.Shader, $"The shader {mistake.Message}; its things are shown as plain plastic");
            // Stored under the material's own key, so the broken shader is not tried again. If the
            // plain program fails too, that exception goes on to the caller.
            return shaders[key] = Make(null);
        }

        Shader Make(ShaderText? hook)
        {
            // This counts the values of text, not of hook. When plain plastic stands in for a
            // broken shader with three own values, hook is null but RECORD is still COMMON + 3.
            string all = defines + $"#define RECORD {ThingBuffer.COMMON + (text?.OwnValues.Length ?? 0)}\n" + (onlyDepth ? "#define DEPTH_ONLY\n" : "");
            if (hook is { HasPaint: true }) all += "#define PAINT\n#define VALUES\n";
            if (hook is { HasShape: true }) all += "#define SHAPE\n";
            return new(Gl, material.Shader,
                ShaderText.Assemble("ModelVertex", all, part: hook is { HasShape: true } ? hook.With(fixedPlaces: true, "shape") : ""),
                ShaderText.Assemble(onlyDepth ? "Depth" : isDense ? "Corners"
                    : "Plastic", all, part: hook is { HasPaint: true } ? hook.With(fixedPlaces: true, "paint") : ""));
        }
    }

    /// <summary>The program of a material that colours a flat picture; null if it has none that works.</summary>
    public Shader? CoverShader(Material material, string vertex, string defines = "")
    {
        var text = TextOf(material);
        if (text is not { IsCover: true }) return null;
        var key = (material.Shader, vertex, defines);
        if (shaders.TryGetValue(key, out var shader)) return shader;
        // A known failure ends here, or the shader would be built again at each request.
        if (broken.Contains(key)) return null;
        try
        {
            // The defines go to the vertex side only. VALUE_COUNT is at least 1, since GLSL allows
            // no array of length 0: no values give 1, three give 3.
            return shaders[key] = new(Gl, material.Shader, ShaderText.Assemble(vertex, defines),
                ShaderText.Assemble("Cover", $"#define VALUE_COUNT {Math.Max(1, text.Values.Length)}\n", part: text.With(fixedPlaces: false, "")));
        }
        catch (ShaderException mistake)
        {
            broken.Add(key);
            Complain(material.Shader, $"The shader {mistake.Message}; it is left out");
            return null;
        }
    }

    /// <summary>
    /// Sends the mesh to the card at the first request and stamps it at each one. Fetch it anew for
    /// each picture, or ClearUp may take it for idle.
    /// </summary>
    public GpuMesh MeshOf(Mesh mesh)
    {
        if (!meshes.TryGetValue(mesh, out var found)) meshes[mesh] = found = new(Gl, mesh, isLitAtCorners: IsSoftware);
        found.LastUsed = Pictures;
        return found;
    }

    public bool Has(Mesh mesh) => meshes.ContainsKey(mesh);
    /// <summary>
    /// A camera's picture is never in the dictionary, because its texture belongs to a plate; it
    /// counts as present.
    /// </summary>
    public bool Has(Picture picture) => picture is CameraPicture || pictures.ContainsKey(picture);

    /// <summary>The mesh has changed or is no longer needed.</summary>
    public void Forget(Mesh mesh)
    {
        // An unknown mesh is passed over. The next MeshOf sends a forgotten one again as it is
        // then.
        if (meshes.Remove(mesh, out var found)) found.Dispose();
    }

    /// <summary>A picture's place on the card; white where there is none.</summary>
    /// <param name="repeats">Beyond its edge it begins again; otherwise the edge goes on.</param>
    /// <param name="isShrunk">It may be much smaller on the screen than it is.</param>
    public uint TextureOf(Picture? picture, bool orClear = false, bool repeats = true, bool isShrunk = true)
    {
        if (picture == null) return orClear ? clear : white;
        // Until the camera has a plate this gives clear, whatever orClear says.
        if (picture is CameraPicture seen) return seen.Texture is Plate plate ? plate.Colour : clear;
        if (!pictures.TryGetValue(picture, out var found))
        {
            try
            {
                // If this throws, nothing is stored: the next request tries again, but the warning
                // is not repeated.
                pictures[picture] = found = new(Gl, picture, hasStorage, IsSoftware);
            }
            catch (Exception mishap) when (mishap is IOException or ArgumentException or InvalidOperationException or NullReferenceException)
            {
                Complain(picture.Name, $"The picture {picture.Name} cannot be shown: {mishap.Message}");
                return orClear ? clear : white;
            }
        }
        found.Refresh(picture);
        // Both are settings of the texture, not of one draw. If a picture is asked for twice with
        // different ones, the later request holds for both, so ask right before drawing.
        found.Repeats = repeats;
        found.IsShrunk = isShrunk;
        found.LastUsed = Pictures;
        return found.Id;
    }

    /// <summary>Frees what no scene shows any more and was not drawn lately.</summary>
    public void ClearUp(HashSet<object> needed)
    {
        // At picture 500 this is 380: what was last used in 379 may go, what was used in 380
        // stays. Being needed or being recent is enough to stay.
        long old = Pictures - PATIENCE;
        foreach (var (mesh, found) in meshes.Where(m => m.Value.LastUsed < old && !needed.Contains(m.Key)).ToList())
        {
            found.Dispose();
            meshes.Remove(mesh);
        }
        foreach (var (picture, found) in pictures.Where(p => p.Value.LastUsed < old && !needed.Contains(p.Key)).ToList())
        {
            found.Dispose();
            pictures.Remove(picture);
            picture.IsOnCard = false;
        }
    }

    public void Draw(GpuMesh mesh, int count = 1, bool details = true, int from = 0, int indices = -1)
    {
        // Without a number of indices, from is ignored and the mesh gives the range: its visible
        // triangles, or the simpler ones for shadows.
        if (indices < 0) (from, indices) = details ? (0, mesh.Count) : (mesh.ShadowStart, mesh.ShadowCount);
        if (indices == 0) return;
        mesh.Bind();
        // The offset counts bytes: from = 30 starts at byte 120.
        Gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)indices, DrawElementsType.UnsignedInt, (void*)(from * sizeof(uint)), (uint)count);
        Count(indices / 3 * count);
    }

    /// <summary>So many quads whose corners the shader works out itself.</summary>
    public void DrawQuads(int count = 1)
    {
        if (count == 0) return;
        // The quads are to be seen from either side, so culling is off for this call and then put
        // back as it was.
        bool before = HidesBacks;
        HidesBacks = false;
        Gl.BindVertexArray(quad);
        Gl.DrawElementsInstanced(PrimitiveType.Triangles, 6, DrawElementsType.UnsignedByte, null, (uint)count);
        HidesBacks = before;
        Count(2 * count);
    }

    /// <summary>
    /// Call this once for each draw call, also for those made outside this class, as GpuPanes does.
    /// </summary>
    public void Count(int triangles)
    {
        Calls++;
        Triangles += triangles;
    }

    public void Mix(Blending blending)
    {
        if (blending == Blending.None)
        {
            Gl.Disable(EnableCap.Blend);
            Gl.DepthMask(true);
            return;
        }
        Gl.Enable(EnableCap.Blend);
        // What is blended must not hide what is drawn behind it later. The mask also stops the
        // clearing of depth, so go back to Blending.None before that.
        Gl.DepthMask(false);
        if (blending == Blending.Add)
        {
            // Light covers nothing.
            Gl.BlendFuncSeparate(BlendingFactor.One, BlendingFactor.One, BlendingFactor.Zero, BlendingFactor.One);
            return;
        }
        // Multiply gives there * drawn: .8 and .5 make .4. Otherwise colours must already be
        // multiplied by their alpha: .3 with alpha .5 over .8 gives .3 + .8 * .5 = .7.
        var (drawn, there) = blending switch
        {
            Blending.Multiply => (BlendingFactor.Zero, BlendingFactor.SrcColor),
            _ => (BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha),
        };
        Gl.BlendFunc(drawn, there);
    }

    /// <summary>
    /// Shaders and pictures share the set of names, so a second message under the same name is
    /// dropped even if it says something else.
    /// </summary>
    private void Complain(string name, string message)
    {
        if (told.Add(name)) Log.Warning(message);
    }

    /// <summary>Made like all other pictures, or drivers without a card would make each shader once more for it.</summary>
    private uint OneColour(uint colour)
    {
        uint id = Gl.GenTexture();
        Gl.BindTexture(TextureTarget.Texture2D, id);
        uint* pixels = stackalloc uint[4];
        new Span<uint>(pixels, 4).Fill(colour);
        // Sizes 2x2 and 1x1; the smaller one reads just the first of the four pixels.
        for (int size = 0; size < 2; size++)
            Gl.TexImage2D(TextureTarget.Texture2D, size, InternalFormat.Rgba8, 2u >> size, 2u >> size, 0, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        // Only levels 0 and 1 exist. Without this limit the texture would be incomplete for a
        // filter that reads smaller copies.
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, 1);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.LinearMipmapNearest);
        return id;
    }

    public void Dispose()
    {
        foreach (var shader in shaders.Values) shader.Dispose();
        foreach (var mesh in meshes.Values) mesh.Dispose();
        foreach (var (picture, found) in pictures)
        {
            found.Dispose();
            // The Picture objects may live on, so they must not go on believing that they are on
            // the card.
            picture.IsOnCard = false;
        }
        Things.Dispose();
        Plates.Dispose();
    }
}
