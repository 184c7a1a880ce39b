/*
 * Generates a small assembly with one empty scene set, zips it as a content pack and lets the game
 * fetch, check and play it. The constructor writes the pack first, then a catalog with its length
 * and SHA-256, and opens ContentPacks on both. The test changes the pack behind the catalog's
 * back, sees it refused, puts the right bytes back and tries again.
 */
using System.Diagnostics;
using System.IO.Compression;
using System.Reflection;
using System.Reflection.Emit;
using System.Security.Cryptography;
using System.Text.Json;
using Diorama;
using Mabbo.Commercial;
using Mabbo.UI;
using Quillamar.Bundles;
using Quillamar.Core;

namespace Mabbo.Tests;

/// <summary>A playset that does not lie beside the program.</summary>
public sealed class PackTests : IDisposable
{
    private const string name = "PackedPlay";

    private readonly TestGame game = TestGame.Empty();
    private readonly string address = UserData.At("address");
    private readonly string pack;

    public PackTests()
    {
        QVZ_GameLoader.InitializeGameLoader();
        pack = Path.Combine(Directory.CreateDirectory(address).FullName, name + ContentPacks.ENDING);
        using (var archive = ZipFile.Open(pack, ZipArchiveMode.Create))
        using (var entry = archive.CreateEntry(name + ".dll").Open()) Write(entry);
        string catalog = UserData.At("catalog.json");
        // The archive writes its directory on disposal, so the bytes are read after the using has
        // ended; otherwise the fingerprint would belong to a half-written file.
        byte[] bytes = File.ReadAllBytes(pack);
        File.WriteAllText(catalog, JsonSerializer.Serialize(new[] { new ContentPack(name, bytes.Length, Convert.ToHexString(SHA256.HashData(bytes))) }));
        ContentPacks.Open(address, catalog);
    }

    public void Dispose() => game.Dispose();

    /// <summary>A project with one empty scene.</summary>
    private static void Write(Stream file)
    {
        var project = new PersistedAssemblyBuilder(new AssemblyName(name), typeof(object).Assembly);
        // The type is named PackedPlaySet, while the scene is asked for as PackedPlay.
        var set = project.DefineDynamicModule(name).DefineType(name + "Set", TypeAttributes.Public, typeof(SceneSet));
        set.DefineDefaultConstructor(MethodAttributes.Public);
        // Virtual without a new slot and with the same signature, this overrides SceneSet.Build.
        // Its body is a bare return, so nothing is put into the scene.
        set.DefineMethod("Build", MethodAttributes.Family | MethodAttributes.Virtual | MethodAttributes.HideBySig, typeof(void), [typeof(SetBuilder)])
            .GetILGenerator().Emit(OpCodes.Ret);
        set.CreateType();
        using var memory = new MemoryStream();
        project.Save(memory);
        file.Write(memory.ToArray());
    }

    private static void Load() => ServiceContainer.GetService<ISceneLoadingService>()!
        .LoadScene(name, false, true, new IAPProductData { sceneName = name, isRemoteContent = true, labelReference = name });

    /// <summary>The disk takes real time, whatever the game's clock says.</summary>
    private void WaitFor(Func<bool> condition)
    {
        var clock = Stopwatch.StartNew();
        while (!condition() && clock.Elapsed.TotalSeconds < 30)
        {
            game.Run(steps: 1);
            // Hands the processor to the threads that read and write.
            Thread.Sleep(1);
        }
        // Asked once more after the loop, so running out of time fails the test here.
        Assert.True(condition());
    }

    [Fact]
    public void A_pack_with_the_wrong_fingerprint_is_never_used_and_the_right_one_is_fetched_and_played()
    {
        byte[] right = File.ReadAllBytes(pack), forged = [.. right];
        // Flips one bit, the thirtieth byte from the end. The length still agrees with the
        // catalog, so only the hash can tell. The spread made a copy, so the right bytes stay
        // whole.
        forged[^30] ^= 1;
        File.WriteAllBytes(pack, forged);
        game.ExpectsErrors = true;
        Load();
        WaitFor(() => Scene.FindAnywhere<UserDialogView>() != null);
        Assert.Null(SceneSet.Find(name));
        Assert.Empty(Directory.GetFiles(UserData.At("Packs")));

        Scene.FindAnywhere<UserDialogView>()!.Transform.Destroy();
        File.WriteAllBytes(pack, right);
        var bars = new List<float>();
        // Somebody went home while it was coming, and came back.
        ContentBundleManager.Download(name, Assert.True, null);
        // Assert.True is the callback itself and fails on a false outcome. Only this second
        // request listens to the progress.
        ContentBundleManager.Download(name, Assert.True, bars.Add);
        WaitFor(() => SceneSet.Find(name) != null);
        // A list equal to its sorted self never went backwards.
        Assert.Equal(bars.Order(), bars);
        Scene.LoadAlone(name);
        game.RunUntil(() => Scene.Main.Name == name, within: 5);
    }
}
