namespace Diorama;

// Materials that colour flat pictures.
internal sealed partial class Painter
{
    /// <summary>Covers the whole picture with a material.</summary>
    public void Cover(Shader shader, Material material, Values own, Func<string, Picture?>? pictures, float aspect)
    {
        Take(shader, material, own, pictures, aspect);
        gpu.DrawQuads();
    }

    /// <summary>Makes ready to draw something flat with a material's own shader.</summary>
    public void Take(Shader shader, Material material, Values own, Func<string, Picture?>? pictures, float aspect)
    {
        var text = gpu.TextOf(material)!;
        shader.Use().Set("time", Time.Now).Set("aspect", aspect);
        SetValues(shader, text, material, own);
        BindPictures(shader, text, pictures ?? material.Values.GetPicture);
    }

    public void SetValues(Shader shader, ShaderText text, Material material, Values own)
    {
        Span<Vector4> values = stackalloc Vector4[Math.Max(1, text.Values.Length)];
        for (int i = 0; i < text.Values.Length; i++) values[i] = own.TryGet(text.Values[i], out var value) ? value : material.Values.Get(text.Values[i]);
        shader.Set("values", values);
    }

    /// <summary>Those of one thing; what flat things show is their main picture.</summary>
    public void BindPictures(Shader shader, ShaderText text, Renderer thing, Picture? main = null)
    {
        for (int i = 0; i < text.Pictures.Length; i++)
        {
            string name = text.Pictures[i];
            shader.Set(name, freeUnit + i, gpu.TextureOf(thing.GetPicture(name) ?? (name == "_MainTex" ? main : null), orClear: true));
        }
    }

    private void BindPictures(Shader shader, ShaderText text, Func<string, Picture?> pictures)
    {
        for (int i = 0; i < text.Pictures.Length; i++) shader.Set(text.Pictures[i], freeUnit + i, gpu.TextureOf(pictures(text.Pictures[i]), orClear: true));
    }
}
