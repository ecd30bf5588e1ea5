/*
 * Renders a strike by summing decaying oscillators and filtered noise into one buffer. Play builds
 * the pulse first, because struck oscillators take their energy from it, then adds the pitched
 * modes, the harmonics of a wire, the fixed cases and the airs, which lengthen the buffer as
 * needed. Oscillators of sustained voices ignore the pulse and get their shape from Envelope. The
 * order of calls also fixes which random numbers each one gets, so changing it changes the sound.
 */
#include "Strike.h"
#include <array>
#include "Filter.h"

namespace Synth {
namespace {
std::vector<Mode> WireModes(const Wire& wire, double hertz) {
    std::vector<Mode> modes;
    // A pitch of 0 would never end the loop; the constructor of Performer rules it out.
    for (int n = 1; n * hertz < HIGH_CUT; ++n) {
        // Plucked in the middle (0.5), a wire lacks the even harmonics, as sin(n * PI / 2) is 0
        // for them.
        const double gain = std::sin(n * PI * wire.pluck) / n;
        const double seconds = wire.seconds / (1 + wire.loss * (n - 1));
        modes.push_back({n * std::sqrt(1 + wire.stiffness * n * n), gain, seconds});
    }
    return modes;
}

class Performer {
public:
    Performer(const Line& line, const Voice& voice, const Strike& strike, Random& random)
        : _voice(voice), _strike(strike), _random(random) {
        const bool isPitched = !voice.modes.empty() || voice.wire.pluck > 0;
        if (isPitched && strike.hertz == 0) line.Fail("this voice needs a pitch");
    }

    Samples Play() {
        // Varies the strike a little, and makes soft strikes longer.
        const double contact = _voice.strike * std::pow(_strike.gain, -0.35) * (1 + 0.1 * _random.Next());
        // At -20 dB the contact lasts 0.1^-0.35 = 2.2 times as long, which weakens high modes.
        _pulse.resize(std::max<size_t>(ToSamples(contact), 2));
        for (size_t i = 0; i < _pulse.size(); ++i) {
            // The values add up to 1 for any length, so the contact time changes the brightness
            // but hardly the level of low modes.
            _pulse[i] = (1 - std::cos(2 * PI * (i + 1) / (_pulse.size() + 1))) / (_pulse.size() + 1);
        }
        for (const Mode& mode : _voice.modes) AddPitched(mode);
        if (_voice.wire.pluck > 0) {
            for (const Mode& mode : WireModes(_voice.wire, _strike.hertz)) AddPitched(mode);
        }
        for (const Mode& mode : _voice.cases) AddMode(mode.frequency, Vary(mode.gain), mode.seconds);
        for (const Air& air : _voice.airs) AddAir(air);
        return std::move(_sound);
    }

private:
    double Vary(double gain) { return gain * Gain(1.2 * _random.Next()); }

    void AddPitched(const Mode& mode) {
        const double hertz = _strike.hertz * mode.frequency;
        // Two octaves above A4, at 1760 Hz, a mode rings half as long.
        const double seconds = mode.seconds * std::sqrt(440 / _strike.hertz);
        if (_voice.twinCents == 0) {
            AddMode(hertz, Vary(mode.gain), seconds);
            return;
        }
        // Half the distance to each side, hence 2400 and not 1200.
        const double apart = std::pow(2, _voice.twinCents / 2400);
        AddMode(hertz * apart, Vary(mode.gain) * 0.8, seconds);
        AddMode(hertz / apart, Vary(mode.gain) * 0.2, seconds * 1.15);
    }

    // A damped oscillator as a rotating vector: the strike pulse excites it, then it decays.
    void AddMode(double hertz, double gain, double seconds) {
        if (hertz > RATE * 0.45) return;
        const bool isBlown = _voice.blowAttack > 0;
        // 1.3 times the 60 dB time lets a struck mode fall by 78 dB before it is cut off.
        const size_t length =
            isBlown ? ToSamples(_strike.seconds + _voice.blowRelease) : ToSamples(seconds * 1.3);
        if (_sound.size() < length) _sound.resize(length);
        const double shrink = isBlown ? 1 : std::exp(-std::log(1000) / (seconds * RATE));
        const bool isMoving = _voice.bendCents != 0 || _voice.wobbleCents != 0;
        double x = isBlown ? 1 : 0, y = 0, cosine = 0, sine = 0;
        for (size_t i = 0; i < length; ++i) {
            // Sine and cosine are costly, so a moving pitch is updated only every 16 samples.
            if (i == 0 || (isMoving && i % 16 == 0)) {
                const double turn = 2 * PI * hertz * Detune(i / RATE) / RATE;
                cosine = shrink * std::cos(turn);
                sine = shrink * std::sin(turn);
            }
            // Kept apart from x, because y still needs the old x.
            const double turned = x * cosine - y * sine + (!isBlown && i < _pulse.size() ? _pulse[i] : 0);
            y = x * sine + y * cosine;
            x = turned;
            _sound[i] += _strike.gain * gain * y * Envelope(i / RATE);
        }
    }

    double Detune(double time) const {
        // After bendSeconds, e^-3 or 5 % of the bend is left.
        const double bend = _voice.bendCents * std::exp(-3 * time / _voice.bendSeconds);
        // The vibrato of a sustained tone starts late; that of a struck one starts at once.
        const double depth = _voice.blowAttack > 0 ? Rise((time - 0.15) / 0.3) : 1;
        return std::pow(
            2, (bend + depth * _voice.wobbleCents * std::sin(2 * PI * _voice.wobbleHertz * time)) / 1200);
    }

    double Envelope(double time) const {
        // Negative while the note is held, which leaves the release factor at 1 because Rise
        // clamps.
        const double over = time - _strike.seconds;
        if (_voice.blowAttack > 0)
            return Rise(time / _voice.blowAttack) * Rise(1 - over / _voice.blowRelease);
        return _voice.damp > 0 && over > 0 ? std::exp(-std::log(1000) * over / _voice.damp) : 1;
    }

    // Noise through two band-pass filters whose centre glides from one frequency to the other.
    void AddAir(const Air& air) {
        const double hold = _voice.blowAttack > 0 ? _strike.seconds : 0;
        const size_t length = ToSamples(air.attack + hold + air.decay * 1.2);
        if (_sound.size() < length) _sound.resize(length);
        const double density = air.grains > 0 ? air.grains / RATE : 1;
        // Compensates for the bandwidth, so that 0 dB is about as loud as a mode of 0 dB.
        const double width = 0.8 * std::sqrt(air.fromHertz * air.toHertz) / air.focus;
        const double gain = _strike.gain * air.gain * 0.5 * std::sqrt(1.5 * RATE / (width * density));
        std::array<double, 4> state{};
        for (size_t i = 0; i < length; ++i) {
            const double time = i / RATE;
            // Glides evenly in pitch: from 400 to 1600 Hz, it passes 800 Hz halfway.
            const double hertz = air.fromHertz * std::pow(air.toHertz / air.fromHertz, i / double(length));
            // abs(Next()) is spread evenly from 0 to 1, so it is below density in that share of
            // the samples.
            double sample = density == 1 || std::abs(_random.Next()) < density ? _random.Next() : 0;
            for (int pass = 0; pass < 2; ++pass) sample = Band(sample, hertz, air.focus, &state[pass * 2]);
            const double fall = std::max(0.0, time - air.attack - hold) / air.decay;
            // The last factor stays 1 until fall reaches 1 and gets to 0 at 1.2, where the length
            // of this air ends.
            _sound[i] += gain * sample * Rise(time / air.attack) * std::exp(-std::log(1000) * fall) *
                         Rise(6 - 5 * fall);
        }
    }

    // State variable filter, band-pass output, gain 1 at the centre.
    static double Band(double input, double hertz, double focus, double* state) {
        const double g = std::tan(PI * hertz / RATE), k = 1 / focus;
        // Solves the feedback within the sample, so the centre may move at each step. low needs
        // the old state[1], so both states change last.
        const double band = (g * (input - state[1]) + state[0]) / (1 + g * (g + k));
        const double low = state[1] + g * band;
        state[0] = 2 * band - state[0];
        state[1] = 2 * low - state[1];
        return k * band;
    }

    const Voice& _voice;
    const Strike& _strike;
    Random& _random;
    Samples _pulse, _sound;
};
}  // namespace

Samples PlayStrike(const Line& line, const Voice& voice, const Strike& strike, Random& random) {
    return Performer(line, voice, strike, random).Play();
}
}  // namespace Synth
