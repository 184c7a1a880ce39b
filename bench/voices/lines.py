"""Which words stand behind every voice id. Ids without words (laughs, yawns ...) are made in the game, not here."""
import re

EXPRESSIONS = dict(admire_cute_awww="Aww!", agree_aha="Aha!", amazed_woo="Woo!", annoyed_ugh="Ugh!", annoyed_uhoh="Uh oh!", attention_yoohoo="Yoo hoo!",
    celebrate="Hooray!", celebrate_hooray="Hooray!", celebrate_yay="Yay!", celebrate_yippee="Yippee!", disgust_yuck="Yuck!", drinking_ah="Ah!", eating_yumyum="Yum yum!",
    frustrated="Uh!", frustration_emm="Hmm.", fun="Wheeeee!", fun_vroom="Vroom vroom!", fun_wee="Wheeeee!", fun_woohoo="Woo hoo!", greet_hi="Hi!", idle="Hmm, hm.",
    impact_oof="Oof!", impact_oops="Oops!", impressed_wow="Wow!", relief_ahh="Ah!", relief_phew="Phew!", sad_awww="Aw.", shocked_woah="Whoa!", startled_huh="Huh?",
    startled_wakeup="Huh? What?", surprised="Oh!", surprised_wow="Wow!", wantstopee="I need the potty!",
    dream_food="Yum yum!", dream_magic_hat="Abracadabra!", dream_pirate_ship="Ahoy there!", dream_rocket="Blast off!", dream_vroom="Vroom vroom!", dream_woah="Whoa!", dream_woo="Woo!",
    baking="Yum yum!", eating_yumyumyuck="Yum yum! Yuck!", huh="Huh?", oops="Oops!", photocaptured_reaction="Yay!", smoothie_making="Yum yum!", snowystamp_greet="Hi!",
    stamp_generic_reaction="Wow!", stickers="Hooray!", tunnel_fun="Wheeeee!")
CATCHPHRASES = dict(agree_okay="Okay!", ahoy="Ahoy there!", aye="Aye aye!", beautiful="Beautiful!", bedtime="It's bedtime!", berightthere="I'll be right there!", callout_zindle_and_tobble="Zindle! Tobble!",
    cheese="Say cheese!", delicious="Delicious!", dinosaur="Dinosaur!", dinosaur_grr="Dinosaur! Grrr!", expert="I know all about that!", goodmorning="Good morning!", goodnight="Good night!",
    grrr="Grrr!", howlovely="How lovely!", howlovely_beautiful="How lovely! Beautiful!", impossible="That's impossible!", imzindle="I'm Zindle!", interesting="How interesting!",
    jigsawcelebration="We finished the jigsaw!", letsgo="Let's go!", listcelebration="We got everything on the list!", marvelous="Marvellous!", muddypuddles="Muddy puddles!",
    muddypuddles_love="I love muddy puddles!", night_night="Night night!", no="No!", offwego="Off we go!", ohdear="Oh dear!", ohgoody="Oh, goody!", ohno="Oh no!", ohno_ohdear="Oh no! Oh dear!",
    okay="Okay!", photo_cheese="Cheese!", pumpkinpie="Pumpkin pie!", seashell="What a lovely seashell!", sillydaddy="Silly Daddy!", starcelebration="Look at all the stars!",
    starryisland_night="What a lot of stars!", sunscreen_done="All done!", teddy="Teddy!", thereitis="There it is!", theretheyare="There they are!", timeforbed="Time for bed!", welldone="Well done!")
CALLS = dict(a='{}!', b='Oh, {}!', c='{}, look!')
TOGETHER = dict(both='zindle tobble', zindle_tobble='zindle tobble', allcharacters='zindle tobble', all_characters='zindle tobble', harloandlomira='harlo lomira',
    mummydaddyhobbin='mummyhobbin daddyhobbin', mummydaddy='mummyhobbin daddyhobbin', mummyhobbintobble='mummyhobbin tobble', mummyhobbinzindle='mummyhobbin zindle')
ALONE = 'zindle tobble babymimbi mummyhobbin daddyhobbin grandpa drgorrel misspimble harlo lomira velkacat fennickdog'.split()
VARIANT = r'(_(ui|delayed|lowchance|mixed|automatic|after_fun|sticker|yum|long|short|digging|light|0\d))+$'   # the same clip under another id
NUMBERS = 'One Two Three Four Five Six Seven Eight Nine Ten'.split()

def spoken(voice_id):
    """((speakers), text), or None for an id without words"""
    if '_babymimbi_' in voice_id: return None   # she only babbles
    name = re.sub(r'^vo_[a-z]+_', '', voice_id)
    who = next((s for s in [*TOGETHER, *ALONE] if name.startswith(s + '_')), None)
    what = re.sub(VARIANT, '', name[len(who) + 1:] if who else name).replace('soundboard_', '')
    speakers = tuple(TOGETHER.get(who, who or 'zindle').split())
    if call := re.match(r'catchphrase_callout_(zindle|tobble|mummy|daddy)(?:_([abc]))?$', what): return speakers, CALLS[call[2] or 'a'].format(call[1].capitalize())
    text = CATCHPHRASES.get(re.sub('_[abc]$', '', what[12:])) if what.startswith('catchphrase_') else EXPRESSIONS.get(what)
    return (speakers, text) if text else None
