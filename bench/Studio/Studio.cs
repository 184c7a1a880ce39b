using System.Numerics;
using System.Runtime.InteropServices;
using Diorama;
using SkiaSharp;

namespace Mabbo.Bench;

/// <summary>
/// Takes photographs of sets in the best light that the game has, for pictures that are committed. A clear ground comes from two shots,
/// one before black and one before white: where they differ, the ground shows through.
/// </summary>
public sealed class Studio : IDisposable
{
    private readonly Game game;
    private readonly string negative = Path.GetTempFileName() + ".png";

    /// <param name="height">Lines of each photograph; its shape is 4:3.</param>
    public Studio(int height = 1500)
    {
        Height = height;
        game = new Game(new()
        {
            IsFresh = true, Repeatable = true, Seed = 1, Quality = 6, Size = (height * 4 / 3, height), Rooms = ["Mabbo.Core", "Scratch"],
        });
    }

    public int Height { get; }
    public int Width => Height * 4 / 3;

    /// <summary>Lets a set play for a while; it stays there for any number of photographs.</summary>
    public SceneSet Show(Type type, float seconds = 0, Action<SceneSet>? change = null)
    {
        var set = (SceneSet)Activator.CreateInstance(type, nonPublic: true)!;
        change?.Invoke(set);
        (Camera.Main.Near, Camera.Main.Far) = (2, 90);
        game.Show(set);
        for (int i = 0; i < MathF.Max(2, seconds * 60); i++) game.Tick();
        return set;
    }

    /// <summary>Looks at the set from so far away that nothing seems smaller behind: <paramref name="height"/> studs fill the picture.</summary>
    /// <param name="slant">How much one looks down: 0 is straight ahead.</param>
    public void LookFlat(Vector3 middle, float height, float slant)
    {
        const float away = 1500, room = 60;
        var eye = middle + Vector3.Normalize(new(0, slant, -1)) * away;
        var camera = Camera.Main;
        camera.Viewpoint = new(eye, Motion.LookRotation(middle - eye), 2 * MathF.Atan(height / 2 / away) * Motion.RadiansToDegrees);
        (camera.Near, camera.Far) = (away - room, away + room);
    }

    public SKBitmap Photograph()
    {
        game.Draw();
        if (!game.Photograph(negative)) throw new InvalidOperationException("Photographs need a screen");
        return SKBitmap.Decode(negative, new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
    }

    /// <summary>The same without sky and ground: what the camera's mask leaves over, cut out.</summary>
    public SKBitmap CutOut()
    {
        var scene = Scene.Main;
        var mood = scene.Mood;
        using var dark = Before(0x000000);
        using var light = Before(0xFFFFFF);
        scene.Mood = mood;

        var result = new SKBitmap(dark.Info);
        ReadOnlySpan<byte> onBlack = dark.GetPixelSpan(), onWhite = light.GetPixelSpan();
        var cut = new byte[result.ByteCount];
        for (int i = 0; i < cut.Length; i += 4)
        {
            int through = Math.Max(0, Math.Max(onWhite[i] - onBlack[i], Math.Max(onWhite[i + 1] - onBlack[i + 1], onWhite[i + 2] - onBlack[i + 2])));
            byte cover = (byte)(255 - through);
            for (int c = 0; c < 3; c++) cut[i + c] = Math.Min(onBlack[i + c], cover);
            cut[i + 3] = cover;
        }
        Marshal.Copy(cut, 0, result.GetPixels(), cut.Length);
        return result;

        SKBitmap Before(uint ground)
        {
            scene.Mood = mood with { Sky = [ground, ground], Backdrop = null, Haze = default, Corners = 0 };
            return Photograph();
        }
    }

    public void Dispose()
    {
        game.Dispose();
        File.Delete(negative);
    }
}
