namespace Vorn.CommonData;

using System;
using System.Collections.Generic;
using System.IO;
using Vorn.CommonData.Json;

[Collection("common log")]
public sealed class CacheFileTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("caches").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_file_holds_the_last_text_until_it_is_deleted()
    {
        var file = new CacheFileReference(folder, 7, "option_language");
        file.Delete();
        Assert.Equal("", file.Read());

        file.Write("a longer text");
        file.Write("한글");

        Assert.Equal("한글"u8.ToArray(), File.ReadAllBytes(Path.Join(folder, "Caches", "7_option_language")));
        var stored = Assert.Single(Directory.GetFiles(folder, "*", SearchOption.AllDirectories));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(stored));
        file.Delete();
        Assert.Equal("", file.Read());
    }

    [Fact]
    public void A_value_survives_in_its_file_until_it_is_deleted()
    {
        var file = new JsonCacheFileReference(folder, "localPushIds.json");
        Assert.Null(file.ToObject<List<int>>());

        file.Write(new List<int> { 3, 5 });

        Assert.Equal([3, 5], file.ToObject<List<int>>());
        file.Delete();
        Assert.Null(file.ToObject<List<int>>()); // no copy of it either
    }

    [Theory]
    [InlineData("{\"a\":1")]
    [InlineData("\0\0\0")]
    public void A_damaged_file_is_logged_and_leaves_the_model_alone(string content)
    {
        var file = new JsonCacheFileReference(folder, "option_sound");
        var model = new Model();
        file.Write((ISavableToJsonString)new Model { Text = content });

        var log = new List<string>();
        CommonLogger.SetLogger((_, message) => log.Add(message), null);

        file.ToObject(model);
        var value = file.ToObject<Model>();

        CommonLogger.SetLogger(null, null);
        Assert.Equal("", model.Text);
        Assert.Null(value);
        Assert.All(log, line => Assert.Contains("Caches/option_sound", line));
        Assert.Equal(2, log.Count);
    }

    private sealed class Model : ISavableToJsonString, IUpdatableFromJson
    {
        public string Text { get; set; } = "";

        public string ToJsonString() => Text;

        public void UpdateFromJson(JsonData? json) => Text = json?.ToJson() ?? "";
    }
}
